import { operatorNow } from '../helpers/operator-time';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  inject,
  Input,
  OnChanges,
  output,
} from '@angular/core';
import { addDays, isValid, parse, parseISO } from 'date-fns';
import { formatDate } from '../helpers/date';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';
import { ClickDetachedDirective } from './click-detached.directive';
import { DatepickerCalendar } from './datepicker-calendar';

const DAYS_BY_KEY: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

/** A calendar for one day. Only its button hands the day out. */
@Component({
  selector: 'bf-datepicker',
  imports: [ClickDetachedDirective, ZvkIconComponent],
  templateUrl: './bf-datepicker.component.html',
  styleUrl: './bf-datepicker.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BfDatepickerComponent implements OnChanges {
  /** The day to start from, today by default. A text is read as "MM/dd/yyyy", else in ISO form. */
  @Input() date?: Date | string | null;
  readonly didSelectDate = output<Date>();

  readonly ui = new DatepickerCalendar();
  selectYearView = false;

  protected readonly weekdays = ['seg.', 'ter.', 'qua.', 'qui.', 'sex.', 'sáb.', 'dom.'];
  protected readonly format = formatDate;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly changeDetector = inject(ChangeDetectorRef);

  ngOnChanges(): void {
    this.ui.init(toDate(this.date));
  }

  protected showYears(): void {
    this.selectYearView = true;
    this.redrawAndFocus('.datepicker-years-row:last-child > :last-child');
  }

  protected selectYear(date: Date): void {
    this.ui.init(date);
    this.selectYearView = false;
    this.redrawAndFocus('.datepicker-bar-title');
  }

  /** Arrow keys walk from day to day, over the ends of the month too. */
  protected onDayKeydown(event: KeyboardEvent): void {
    const days = DAYS_BY_KEY[event.key];
    if (days) {
      event.preventDefault();
      this.ui.init(addDays(this.ui.selectedDate, days));
      this.redrawAndFocus('.datepicker-days-entry.is-active');
    }
  }

  /** The entry that had the focus may be gone. */
  private redrawAndFocus(selector: string): void {
    this.changeDetector.detectChanges();
    this.host.querySelector<HTMLElement>(selector)?.focus();
  }
}

function toDate(date: Date | string | null | undefined): Date {
  const readings = typeof date === 'string' ? [parse(date, 'MM/dd/yyyy', new Date()), parseISO(date)] : [date];
  return readings.find((reading) => isValid(reading)) ?? new Date(operatorNow());
}
