import {
  AfterViewInit,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  Output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatTooltip } from '@angular/material/tooltip';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { RateFormat } from '@modules/core/api/rate/rate.service';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';
import { MatchesListRenderService } from '@modules/matches-list/services/matches-list-render.service';
import { fromEvent } from 'rxjs';
import { FastBetWidgetControlService } from './fast-bet-widget-control.service';
import { FastBetWidgetState } from './fast-bet-widget-state';
import { RateButtonData } from './rate-button-data';

/**
 * The odds of one selection. Long lists hold thousands of these, so the view stands outside the app's refresh and is
 * drawn only when what it shows has changed.
 */
@Component({
  selector: 'rate-button',
  imports: [MatTooltip],
  templateUrl: './rate-button.component.html',
  styleUrl: './rate-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateButtonComponent implements AfterViewInit {
  @Input() set rateButtonData(data: RateButtonData | null | undefined) {
    if (data) {
      // A mark stays until its animation has ended, also when the next odds come without one.
      data.isIncreased = this.data?.isIncreased || data.isIncreased;
      data.isDecreased = this.data?.isDecreased || data.isDecreased;
    }
    this.data = data;
    this.checkForChange();
    this.previousData = data;
  }

  @Input() set type(type: RateFormat) {
    if (type !== this.rateType) {
      this.rateType = type;
      this.refresh();
    }
  }

  @Input() showName = false;
  @Input() useColumnName = false;
  /** Stands in place of the name, where the layout "entry" shows columns. */
  @Input() column = '';
  @Input() displayType?: string;

  @Output() readonly rateClick = new EventEmitter<void>();

  readonly rateButtonId = Math.random();
  fastBetState?: FastBetWidgetState;

  protected data?: RateButtonData | null;
  protected rateType?: RateFormat;
  protected readonly mobileGuard = inject(MobileGuardService);

  protected get stateClasses(): Record<string, boolean> {
    return {
      'is-active': !!this.data?.isActive,
      'is-suspended': !!this.data?.isSuspended,
      'is-increased': !!this.data?.isIncreased,
      'is-decreased': !!this.data?.isDecreased,
    };
  }

  protected get odds(): number | string | undefined {
    return this.rateType && this.data?.rate?.[this.rateType];
  }

  private previousData?: RateButtonData | null;
  private isViewReady = false;

  private readonly rateButton = viewChild<ElementRef<HTMLElement>>('rateButton');
  /** Subclasses mark it in their views: presses on it are timed. */
  private readonly fastBetRateButton = viewChild<ElementRef<HTMLElement>>('fastBetRateButton');

  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly fastBetControl = inject(FastBetWidgetControlService);
  private readonly betslip = inject(BetslipService);
  private readonly renderService = inject(MatchesListRenderService);

  constructor() {
    this.changeDetector.detach();
  }

  ngAfterViewInit(): void {
    this.isViewReady = true;
    this.refresh();
    const pressTarget = this.fastBetRateButton()?.nativeElement;
    if (pressTarget) {
      this.timePresses(pressTarget);
    }
    const button = this.resolveRateButton()?.nativeElement;
    if (button) {
      fromEvent(button, 'animationend')
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.clearMarks());
    }
    this.renderService.renderRateButton(this.rateButtonId);
  }

  checkForChange(): void {
    const { data, previousData } = this;
    if (
      !previousData ||
      previousData.isSuspended !== data?.isSuspended ||
      previousData.isIncreased !== data.isIncreased ||
      previousData.isDecreased !== data.isDecreased ||
      previousData.isActive !== data.isActive ||
      previousData.rate?.decimal !== data.rate?.decimal
    ) {
      this.refresh();
    }
  }

  resolveRateButton(): ElementRef<HTMLElement> | undefined {
    return this.fastBetRateButton() ?? this.rateButton();
  }

  /** The tooltip is drawn as a part of this view, which therefore follows the app's refresh meanwhile. */
  tooltipEnter(): void {
    this.refresh();
    this.changeDetector.reattach();
  }

  protected tooltipLeave(): void {
    this.changeDetector.detach();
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
      .subscribe((state) => {
        this.fastBetState = state;
        this.refresh();
      });
    // While a widget is open, no button can be pressed.
    this.destroyRef.onDestroy(() => {
      if (this.fastBetState?.isInitialized) {
        fastBetClose$.next(this.rateButtonId);
      }
    });
  }

  private toggleSelection(): void {
    const selection = this.data?.betslipSelection;
    if (selection) {
      this.betslip.addSelection.next(selection);
      this.refresh();
    }
  }

  /** The record is the selection's current state, so the marks are gone for whoever shows it next. */
  private clearMarks(): void {
    delete this.data?.isIncreased;
    delete this.data?.isDecreased;
    this.refresh();
  }

  private refresh(): void {
    if (this.isViewReady) {
      this.changeDetector.detectChanges();
    }
  }
}
