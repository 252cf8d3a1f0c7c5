/*
 * Lets the user choose a result and a range of days for closed bets. The choice itself lives in
 * the shared service, and the signals here are copies for the template, so each change is written
 * to the service first and then read back. Choosing changes the service at once; the filter event
 * is sent only when the user confirms.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { BfDatepickerComponent } from '@modules/shared/datepicker/bf-datepicker.component';
import { ClosesByVeilDirective } from '@modules/shared/modal/closes-by-veil.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { FilterChipDirective } from '@modules/shared/sb-controls/filter-chip.directive';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { endOfDay, format, formatISO, parseISO, startOfDay } from 'date-fns';

type DateLabel = 'dateFrom' | 'dateTo';

/** Narrows the user's closed bets by their result and the days on which they were placed. */
@Component({
  selector: 'mobile-filter-bets-modal',
  imports: [BfDatepickerComponent, ClosesByVeilDirective, FilterChipDirective, ModalComponent, ZvkIconComponent],
  templateUrl: './mobile-filter-bets-modal.component.html',
  styleUrl: './mobile-filter-bets-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileFilterBetsModalComponent {
  private readonly betslipMyBets = inject(BetslipMyBetsService);
  private readonly frame = viewChild.required(ModalComponent);

  /**
   * The value 'closed' stands for no narrowing by result, and clear goes back to it.
   */
  protected readonly types = [
    { value: 'closed', name: 'tudo' },
    { value: 'won', name: 'won' },
    { value: 'lost', name: 'perdido' },
    { value: 'return', name: 'ganhos' },
  ];
  protected readonly dates: readonly { readonly label: DateLabel; readonly name: string }[] = [
    { label: 'dateFrom', name: 'data de' },
    { label: 'dateTo', name: 'data para' },
  ];
  protected readonly selectedType = signal(this.betslipMyBets.selectedFilterType);
  protected readonly days = signal(this.readDays());
  /** The date whose calendar is open. */
  protected readonly openDate = signal<DateLabel | undefined>(undefined);
  /**
   * Names the date whose calendar is open, and falls back to the general title when none is.
   */
  protected readonly title = computed(
    () => this.dates.find(({ label }) => label === this.openDate())?.name ?? 'filtrar apostas fechadas',
  );
  protected readonly count = toSignal(this.betslipMyBets.filteredClosedMyBets$);

  constructor() {
    // The component outlives each opening, so a calendar left open is shut and the service's
    // current choice is read before the frame shows.
    this.betslipMyBets.openFilterBetsModal$.pipe(takeUntilDestroyed()).subscribe(() => {
      this.openDate.set(undefined);
      this.read();
      this.frame().show();
    });
  }

  protected filterType(value: string): void {
    this.betslipMyBets.selectedFilterType = value;
    this.read();
  }

  /**
   * Both days count in full: the same day picked twice runs from 00:00:00 to 23:59:59 of that day,
   * in local time.
   */
  protected onDateChange(date: Date, label: DateLabel): void {
    this.openDate.set(undefined);
    if (label === 'dateFrom') {
      this.betslipMyBets.closedBetsDateFrom = formatISO(startOfDay(date));
    } else {
      this.betslipMyBets.closedBetsDateTo = formatISO(endOfDay(date));
    }
    this.read();
  }

  /** Only the date whose calendar is open, or all that is chosen. */
  protected clear(): void {
    // The label is kept before the calendar closes, since the cases below depend on it. With
    // 'dateFrom' open only the start goes; with no calendar open both dates go and the result is
    // reset too.
    const label = this.openDate();
    this.openDate.set(undefined);
    if (label !== 'dateTo') {
      this.betslipMyBets.closedBetsDateFrom = undefined;
    }
    if (label !== 'dateFrom') {
      this.betslipMyBets.closedBetsDateTo = undefined;
    }
    if (!label) {
      this.betslipMyBets.selectedFilterType = 'closed';
    }
    this.read();
  }

  protected filter(): void {
    this.betslipMyBets.filter$.next(true);
    void this.frame().close();
  }

  /**
   * Has to follow every write to the service, as the signals don't notice a changed property
   * there.
   */
  private read(): void {
    this.selectedType.set(this.betslipMyBets.selectedFilterType);
    this.days.set(this.readDays());
  }

  private readDays(): Readonly<Record<DateLabel, string>> {
    const { closedBetsDateFrom, closedBetsDateTo } = this.betslipMyBets;
    return { dateFrom: closedBetsDateFrom ?? '', dateTo: closedBetsDateTo ?? '' };
  }

  /**
   * An empty day is returned as it is, because format throws on an invalid date.
   */
  protected written(day: string): string {
    return day && format(parseISO(day), 'dd/MM/yyyy');
  }
}
