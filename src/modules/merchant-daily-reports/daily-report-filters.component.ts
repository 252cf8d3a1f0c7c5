/*
 * Lets the user choose the first and last day of a report and then ask for it. Both days live in
 * one signal, and a single calendar dialog serves both: openDate says which of them it is
 * changing. Each choice is passed on to DailyReportService at once, but nothing is fetched until
 * the button calls filterByDate. The button is closed while the last day lies before the first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { BfDatepickerComponent } from '@modules/shared/datepicker/bf-datepicker.component';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { format, startOfDay } from 'date-fns';
import { DailyReportService } from './daily-report.service';

type DateKey = 'dateFrom' | 'dateTo';

/** The days that a report is about: today, until others are chosen. */
@Component({
  selector: 'daily-report-filters',
  imports: [BfDatepickerComponent, ModalComponent, ZvkIconComponent],
  template: `
    @for (date of dates; track date.key) {
      <div class="input-wrapp">
        <span class="field__label" [id]="date.key">{{ date.name }}</span>
        <button type="button" class="select" [attr.aria-describedby]="date.key" (click)="openCalendar(date)">
          {{ written(days()[date.key]) }}<zvk-icon name="calendar" />
        </button>
      </div>
    }
    <button
      type="button"
      class="btn btn--big btn--main"
      [class.is-disabled]="isReversed()"
      [disabled]="isReversed()"
      (click)="filterByDate()"
    >
      exibir período
    </button>

    <app-modal [autoOpen]="false" [navigateAfterClose]="false" [moveToModalContainer]="true">
      <ng-container modal-title>{{ openDate().name }}</ng-container>
      <div modal-content-type="standard">
        <bf-datepicker [date]="days()[openDate().key]" (didSelectDate)="onDateChange($event)" />
      </div>
    </app-modal>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--kv-s3) var(--kv-s2);
    }

    .input-wrapp {
      margin: 0;
    }

    .btn {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DailyReportFiltersComponent {
  private readonly report = inject(DailyReportService);
  private readonly calendar = viewChild.required(ModalComponent);

  /**
   * The const assertion keeps the keys literal, so they can index days and give openDate its type.
   */
  protected readonly dates = [
    { key: 'dateFrom', name: 'data de' },
    { key: 'dateTo', name: 'data para' },
  ] as const;
  protected readonly days = signal<Readonly<Record<DateKey, Date>>>({
    dateFrom: startOfDay(operatorNow()),
    dateTo: startOfDay(operatorNow()),
  });
  /** The date that the calendar is about. */
  protected readonly openDate = signal<(typeof this.dates)[number]>(this.dates[0]);
  /**
   * Both values are starts of days, so this compares whole days. From the 5th to the 5th is
   * allowed; from the 6th to the 5th is reversed.
   */
  protected readonly isReversed = computed(() => this.days().dateTo < this.days().dateFrom);

  /**
   * The service outlives this component, so the range of an earlier visit is replaced with today
   * before anything can be asked for.
   */
  constructor() {
    this.keepRange();
  }

  protected openCalendar(date: (typeof this.dates)[number]): void {
    // Set before the dialog is shown, so that its title and marked day belong to the button that
    // was pressed.
    this.openDate.set(date);
    this.calendar().show();
  }

  protected onDateChange(day: Date): void {
    this.days.update((days) => ({ ...days, [this.openDate().key]: startOfDay(day) }));
    // Has to follow the update, since it reads the new days from the signal.
    this.keepRange();
    void this.calendar().close();
  }

  protected filterByDate(): void {
    // The rejection ends here; without the catch a failed request would surface as an unhandled
    // one.
    this.report.filterByDate().catch(() => undefined);
  }

  protected written(day: Date): string {
    return format(day, 'dd/MM/yyyy');
  }

  private keepRange(): void {
    const { dateFrom, dateTo } = this.days();
    this.report.setFilterDateRange(dateFrom, dateTo);
  }
}
