import {
  addMonths,
  eachDayOfInterval,
  endOfMonth,
  endOfWeek,
  isSameDay,
  isSameMonth,
  startOfMonth,
  startOfWeek,
  subYears,
} from 'date-fns';
import { chunk, range } from '../helpers/pure-utils';

const DAYS_OF_WEEK = 7;
const YEARS = 35;
const MONDAY = { weekStartsOn: 1 } as const;

/** The chosen day of a date picker, with the month and the years around it. */
export class DatepickerCalendar {
  selectedDate = new Date();

  /** The weeks, Monday first, that the month lies in. */
  get calendarMatrix(): Date[][] {
    const start = startOfWeek(startOfMonth(this.selectedDate), MONDAY);
    const end = endOfWeek(endOfMonth(this.selectedDate), MONDAY);
    return chunk(eachDayOfInterval({ start, end }), DAYS_OF_WEEK);
  }

  /** The same day in each of the last years, the oldest first. */
  get yearMatrix(): Date[][] {
    return chunk(
      range(YEARS).map((index) => subYears(this.selectedDate, YEARS - 1 - index)),
      DAYS_OF_WEEK,
    );
  }

  init(date: Date): void {
    this.selectedDate = date;
  }

  isSameMonth(day: Date): boolean {
    return isSameMonth(day, this.selectedDate);
  }

  isSameDay(day: Date): boolean {
    return isSameDay(day, this.selectedDate);
  }

  isNextMonth(day: Date): boolean {
    return isSameMonth(day, addMonths(this.selectedDate, 1));
  }

  switchToNextMonth(): void {
    this.selectedDate = addMonths(this.selectedDate, 1);
  }

  switchToPrevMonth(): void {
    this.selectedDate = addMonths(this.selectedDate, -1);
  }

  trackByIndex(index: number): number {
    return index;
  }

  trackByDay(day: Date): number {
    return day.getTime();
  }
}
