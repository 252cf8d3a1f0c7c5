/*
 * Lets the user pick a first and a last day and sends them to the filters service. One calendar
 * serves both: `openDate` says which of the two it is about, and the chosen day goes into `days`
 * under its key. Choosing a day changes nothing but this state; the list hears of it when `filter`
 * or `clear` runs.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { BfDatepickerComponent } from '@modules/shared/datepicker/bf-datepicker.component';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { addDays, format, startOfDay } from 'date-fns';
import { MyBetsFiltersService } from '../services/my-bets-filters.service';

type DateKey = 'dateFromValue' | 'dateToValue';

/** Narrows a list to some days. It is closed at first; what was chosen stays in force while it is closed. */
@Component({
  selector: 'my-bets-additional-filters',
  imports: [BfDatepickerComponent, ModalComponent, ZvkIconComponent],
  templateUrl: './my-bets-additional-filters.component.html',
  styleUrl: './my-bets-additional-filters.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.is-hidden]': '!isVisible()' },
})
export class MyBetsAdditionalFiltersComponent {
  private readonly filters = inject(MyBetsFiltersService);
  private readonly calendar = viewChild.required(ModalComponent);

  readonly isVisible = signal(false);
  protected readonly stakes = ['10', '50', '55', '60'];
  protected readonly dates: readonly { readonly key: DateKey; readonly name: string; readonly title: string }[] = [
    { key: 'dateFromValue', name: 'de', title: 'data de' },
    { key: 'dateToValue', name: 'até', title: 'data para' },
  ];
  /**
   * A missing key means that this side has no limit chosen.
   */
  protected readonly days = signal<Readonly<Partial<Record<DateKey, Date>>>>({});
  /** The date that the calendar is about. */
  protected readonly openDate = signal(this.dates[0]);

  constructor() {
    whenUserGoes(() => {
      this.days.set({});
      // The calendar may stand open when the user goes, and it would otherwise stay there for the
      // next one.
      if (this.calendar().visible) {
        this.calendar().hide();
      }
    });
  }

  toggleVisibility(): void {
    this.isVisible.update((isVisible) => !isVisible);
  }

  protected openCalendar(date: (typeof this.dates)[number]): void {
    // Set before the calendar shows, so that it opens for the right side.
    this.openDate.set(date);
    this.calendar().show();
  }

  protected onDateChange(day: Date, key: DateKey): void {
    // Cuts the time off, so the limit is local midnight. The new object is what makes the signal
    // notify its readers.
    this.days.update((days) => ({ ...days, [key]: startOfDay(day) }));
    void this.calendar().close();
  }

  /** The last day counts whole. */
  protected filter(): void {
    // From 1 March to 3 March is sent as midnight at the start of 1 March and of 4 March; without
    // the added day, the 3rd would end as it begins. `addDays` counts calendar days, so a change
    // of the clocks doesn't shift the limit. A side without a day goes out as an empty string.
    const { dateFromValue = '', dateToValue } = this.days();
    this.filters.apiAdditionalFilter({ dateFromValue, dateToValue: dateToValue ? addDays(dateToValue, 1) : '' });
  }

  protected clear(): void {
    // Both steps are needed: the first empties the fields here, the second tells the service.
    this.days.set({});
    this.filters.clearApiAdditionalFilter();
  }

  protected written(day?: Date): string {
    return day ? format(day, 'dd/MM/yyyy') : '';
  }
}
