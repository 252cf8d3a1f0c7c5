import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatTooltip } from '@angular/material/tooltip';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { RateFormat } from '@modules/shared/models/rate-format';
import { PressedOffer } from '@modules/shared/services/page/pressed-offer';
import { fromEvent } from 'rxjs';
import { FastBetWidgetControlService } from './fast-bet-widget-control.service';
import { FastBetWidgetState } from './fast-bet-widget-state';
import { MatchesListRenderService } from './matches-list-render.service';
import { RateButtonData } from './rate-button-data';
import { wholeNameCode } from './whole-name-code';

/** More figures need narrower ones. */
const LONG_ODDS = 6;

/** The odds of one selection. Who shows it decides what a press does. */
@Component({
  selector: 'rate-button',
  imports: [MatTooltip],
  templateUrl: './rate-button.component.html',
  styleUrl: './rate-button.component.scss',
  host: { '(pointerdown)': 'beginPress()', '(animationend)': 'clearMarks()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateButtonComponent implements AfterViewInit {
  readonly rateButtonData = input<RateButtonData | null>();
  /** In place of the format that the data name. */
  readonly type = input<RateFormat>();
  readonly showName = input(false);
  readonly useColumnName = input(false);
  /** Stands in place of the name, where the layout "entry" shows columns. */
  readonly column = input('');
  /** What odds that stand alone are called for those who don't see the caption above them. */
  readonly label = input<string>();
  readonly displayType = input<string>();

  readonly rateClick = output<void>();

  readonly rateButtonId = Math.random();
  readonly fastBetState = signal<FastBetWidgetState | undefined>(undefined);

  /** Whether it belongs to lists that name their columns. */
  protected readonly namesColumns: boolean = false;
  protected readonly mobileGuard = inject(MobileGuardService);
  protected readonly wholeNameCode = wholeNameCode;
  protected readonly name = computed(() => this.rateButtonData()?.name);
  protected readonly odds = computed(() => {
    const { rate, rateType } = this.rateButtonData() ?? {};
    return String((rate && rate[this.type() ?? rateType ?? 'decimal']) ?? '');
  });
  protected readonly spokenOdds = computed(() => {
    const name = this.label() || this.name();
    return name ? `${name}: ${this.odds()}` : null;
  });
  private readonly areMarksSeen = linkedSignal({ source: this.rateButtonData, computation: () => false });
  protected readonly stateClasses = computed(() => {
    const data = this.rateButtonData();
    return {
      'is-active': !!data?.isActive,
      'is-suspended': !!data?.isSuspended,
      'is-hidden': !!data?.isClosed,
      'is-increased': !!data?.isIncreased && !this.areMarksSeen(),
      'is-decreased': !!data?.isDecreased && !this.areMarksSeen(),
      'is-long': !this.showName() && this.displayType() !== 'entry' && this.odds().length >= LONG_ODDS,
    };
  });

  /** Names that don't fit in are told to mouse and keyboard. Its code loads where names are shown. */
  protected readonly wholeName = viewChild<MatTooltip>('wholeName');
  /** Presses on it are timed. No view marks it yet. */
  private readonly fastBetRateButton = viewChild<ElementRef<HTMLElement>>('fastBetRateButton');

  private readonly destroyRef = inject(DestroyRef);
  private readonly fastBetControl = inject(FastBetWidgetControlService);
  private readonly betslip = inject(BetslipService);
  private readonly renderService = inject(MatchesListRenderService);
  private readonly pressedOffer = inject(PressedOffer);

  ngAfterViewInit(): void {
    const pressTarget = this.fastBetRateButton()?.nativeElement;
    if (pressTarget) {
      this.timePresses(pressTarget);
    }
    this.renderService.renderRateButton(this.rateButtonId);
  }

  protected beginPress(): void {
    const data = this.rateButtonData();
    if (data) {
      this.pressedOffer.begin(offerOf(data));
    }
  }

  /** Lists move, and lines change under a finger: then it hasn't chosen what it is lifted from. */
  protected click(event: MouseEvent, data: RateButtonData | null | undefined): void {
    if (data && this.pressedOffer.hasChosen(event, offerOf(data))) {
      this.rateClick.emit();
    }
  }

  /** The record is the selection's current state, so the marks are gone for whoever shows it next. */
  protected clearMarks(): void {
    const data = this.rateButtonData();
    delete data?.isIncreased;
    delete data?.isDecreased;
    this.areMarksSeen.set(true);
  }

  private timePresses(target: HTMLElement): void {
    const { rateClickDown$, rateClickUp$, fastBetClose$ } = this.fastBetControl;
    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    fromEvent(target, 'mousedown')
      .pipe(untilDestroyed())
      .subscribe(() => rateClickDown$.next(this.rateButtonId));
    fromEvent(target, 'mouseup')
      .pipe(untilDestroyed())
      .subscribe(() => rateClickUp$.next(this.rateButtonId));

    this.fastBetControl
      .standardRateClickForId(this.rateButtonId)
      .pipe(untilDestroyed())
      .subscribe(() => this.toggleSelection());
    this.fastBetControl
      .fastBetStateForId(this.rateButtonId)
      .pipe(untilDestroyed())
      .subscribe((state) => this.fastBetState.set(state));
    // While a widget is open, no button can be pressed.
    this.destroyRef.onDestroy(() => {
      if (this.fastBetState()?.isInitialized) {
        fastBetClose$.next(this.rateButtonId);
      }
    });
  }

  private toggleSelection(): void {
    const selection = this.rateButtonData()?.betslipSelection;
    if (selection) {
      this.betslip.addSelection.next(selection);
    }
  }
}

/** With another line the same selection is another one. */
function offerOf({ selectionId, betslipSelection }: RateButtonData): string {
  return `${selectionId} ${betslipSelection?.market.line}`;
}
