import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { FastBetMode } from '@modules/betslip-settings/fast-bet-mode.enum';
import { FastBetSettingsService } from '@modules/betslip-settings/fast-bet-settings.service';
import { OddsChangeState } from '@modules/betslip/enums/odds-change-state.enum';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { UserService } from '@modules/betslip/services/user.service';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { PressShield } from '@modules/shared/modal/press-shield';
import { SbRadioComponent } from '@modules/shared/sb-controls/sb-radio.component';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard-input.component';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { first } from 'rxjs';
import { BetslipSwitchDirective } from '../betslip-switch.directive';
import { ODDS_CHANGE_CHOICES } from './odds-change-choices';

/** The options of the betslip, which unfold below its heading. Each choice counts at once. */
@Component({
  selector: 'betslip-mobile-options',
  imports: [
    BetslipSwitchDirective,
    NgTemplateOutlet,
    ReactiveFormsModule,
    SbRadioComponent,
    VirtualKeyboardInputComponent,
    ZvkIconComponent,
  ],
  templateUrl: './betslip-mobile-options.component.html',
  styleUrl: './betslip-mobile-options.component.scss',
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipMobileOptionsComponent {
  protected readonly behavior = inject(BetslipOddsChangeBehaviorService);
  private readonly betslip = inject(BetslipService);
  private readonly user = inject(UserService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly fastBet = inject(FastBetSettingsService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly shield = inject(PressShield);

  /** Who opens the betslip only after the odds have changed finds the question there. */
  readonly expanded = signal(this.behavior.isPlaceBetDisabledByOddsChangeBehavior);
  /** The question stands first. It keeps its place after the answer: nothing moves under the finger. */
  protected readonly isAsked = signal(this.expanded());
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');
  private readonly fastBetSettings = toSignal(this.fastBet.getSettings());
  protected readonly choices = ODDS_CHANGE_CHOICES;
  protected readonly form = new FormGroup({
    showAdditionalOptions: new FormControl(this.betslip.showMobileExtraButtons, { nonNullable: true }),
    oddsChangeState: new FormControl<OddsChangeState | null>(null),
    fastStake: new FormControl<number | string>(0, { nonNullable: true }),
  });

  constructor() {
    const { showAdditionalOptions, oddsChangeState, fastStake } = this.form.controls;
    this.betslip.toggleMobileOptionsSubject.pipe(takeUntilDestroyed()).subscribe((isOpen) => this.show(isOpen));
    whenUserGoes(() => this.show(false));
    this.behavior.isFoldedByUser = false;
    effect(() => {
      const box = this.isAsked() ? this.box() : undefined;
      if (box) {
        // Where the whole panel scrolls, the button that has gone grey may stand far below.
        box.nativeElement.scrollIntoView();
        this.raiseShield();
        this.shield.refuse(box.nativeElement);
      }
    });

    // What is only shown here is not saved again.
    this.fastBet
      .getSettings()
      .pipe(first(isFilled), takeUntilDestroyed())
      .subscribe((settings) => fastStake.setValue(settings.fastStake, { emitEvent: false }));
    this.user.oddsChange.pipe(takeUntilDestroyed()).subscribe((state) => {
      const choice = this.behavior.isOddsChangeBehaviorInitialized ? state : null;
      oddsChangeState.setValue(choice, { emitEvent: false });
    });

    showAdditionalOptions.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => (this.betslip.showMobileExtraButtons = isShown));
    oddsChangeState.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((state) => this.saveOddsChangeState(state ?? OddsChangeState.None));
    fastStake.valueChanges.pipe(takeUntilDestroyed()).subscribe((stake) => this.saveFastStake(Number(stake)));
  }

  /** Of the user's choice; empty before there is one. */
  get selectedLabel(): string {
    const state = this.form.controls.oddsChangeState.value;
    return this.choices.find((choice) => choice.state === state)?.shortLabel ?? '';
  }

  /** For presses of the user: what they fold, changed odds don't unfold. */
  toggle(isOpen: boolean): void {
    this.behavior.isFoldedByUser = !isOpen;
    this.show(isOpen);
  }

  protected toggleAdditionalOptions(): void {
    const { showAdditionalOptions } = this.form.controls;
    showAdditionalOptions.setValue(!showAdditionalOptions.value);
  }

  protected onClickSave(): void {
    this.behavior.addUserWithSelectedOddsChangeBehavior();
    this.toggle(false);
  }

  private show(isOpen: boolean): void {
    this.expanded.set(isOpen);
    this.isAsked.set(isOpen && this.behavior.isPlaceBetDisabledByOddsChangeBehavior);
  }

  /** The question comes under the finger, but not under one that types on the keypad. */
  private raiseShield(): void {
    if (!this.keyboard.currentElement) {
      this.shield.raise();
    }
  }

  private saveOddsChangeState(state: OddsChangeState): void {
    this.behavior.addUserWithSelectedOddsChangeBehavior();
    this.user.saveOddsBetslipBehavior(state);
  }

  /** A field that was only opened and left has the same stake as before: nobody has chosen it. */
  private saveFastStake(stake: number): void {
    if (stake > 0 && stake >= (this.settings.getMinimumStake() ?? 0) && stake !== this.fastBetSettings()?.fastStake) {
      this.fastBet.saveFastBetSettings(FastBetMode.standard, stake, stake);
    }
  }
}
