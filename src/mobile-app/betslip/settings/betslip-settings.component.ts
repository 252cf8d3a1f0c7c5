/*
 * Edits two choices in one form: what happens to a bet whose odds have changed, and the format in
 * which odds are written. The format is saved as soon as it is picked, the other choice only with
 * onClickSave. Both controls also follow their services, and take those values with emitEvent
 * false, so that a format that comes in isn't saved again. From its creation until it is
 * destroyed, the component holds the block on other dialogs in the rate service.
 */
import { ChangeDetectionStrategy, Component, inject, OnDestroy, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { OddsChangeState } from '@modules/betslip/enums/odds-change-state.enum';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { UserService } from '@modules/betslip/services/user.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { RateFormat } from '@modules/shared/models/rate-format';
import { SbRadioComponent } from '@modules/shared/sb-controls/sb-radio.component';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ODDS_CHANGE_CHOICES } from './odds-change-choices';

/** The dialog about changed odds, and about the form of all odds. Who has never answered can't leave it without. */
@Component({
  selector: 'betslip-settings',
  imports: [ModalComponent, ReactiveFormsModule, SbRadioComponent],
  templateUrl: './betslip-settings.component.html',
  styles: `
    h3 {
      margin-top: var(--kv-s3);
      font: var(--kv-type-label);
    }
    h3::first-letter {
      text-transform: var(--kv-case-first);
    }
    sb-radio {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipSettingsComponent implements OnDestroy {
  private readonly rate = inject(RateService);
  private readonly user = inject(UserService);
  private readonly behavior = inject(BetslipOddsChangeBehaviorService);
  private readonly frame = viewChild.required(ModalComponent);

  /**
   * Read once at creation, so a first answer doesn't change it while the dialog is open;
   * onClickSave closes the dialog itself.
   */
  protected readonly isClosable = this.behavior.isOddsChangeBehaviorInitialized;
  protected readonly choices = ODDS_CHANGE_CHOICES;
  protected readonly formats: readonly { readonly value: RateFormat; readonly label: string }[] = [
    { value: 'decimal', label: 'decimal' },
    { value: 'fractional', label: 'Fracional' },
    { value: 'american', label: 'Americano' },
  ];
  /**
   * Null stands for a user who hasn't answered yet, while the format starts with the one in use.
   */
  protected readonly settingsForm = new FormGroup({
    odds: new FormControl<OddsChangeState | null>(null),
    rate: new FormControl<RateFormat>(this.rate.type.value, { nonNullable: true }),
  });

  constructor() {
    const { odds, rate } = this.settingsForm.controls;
    // A bet that is placed meanwhile is not confirmed in a second dialog.
    this.rate.setBlockModal(true);
    this.rate.keepRateFormat();
    rate.valueChanges.pipe(takeUntilDestroyed()).subscribe((format) => this.rate.saveRateFormat(format));
    this.rate.type.pipe(takeUntilDestroyed()).subscribe((format) => rate.setValue(format, { emitEvent: false }));
    this.user.oddsChange.pipe(takeUntilDestroyed()).subscribe((state) => {
      // Before the first answer the state of the service is not the user's own choice. It is left
      // out, so no option looks chosen and saving still requires one.
      if (this.behavior.isOddsChangeBehaviorInitialized) {
        odds.setValue(state, { emitEvent: false });
      }
    });
    whenUserGoes(() => void this.frame().close(true));
  }

  /**
   * Pairs with the block set in the constructor. Without it, placed bets would go on without their
   * ticket after this dialog is gone.
   */
  ngOnDestroy(): void {
    this.rate.setBlockModal(false);
  }

  protected onClickSave(): void {
    const { odds } = this.settingsForm.getRawValue();
    // Tested against null and not for a falsy value, because None is an answer like the others.
    // Without an answer the dialog stays open.
    if (odds !== null) {
      this.behavior.addUserWithSelectedOddsChangeBehavior();
      this.user.saveOddsBetslipBehavior(odds);
      void this.frame().close(true);
    }
  }
}
