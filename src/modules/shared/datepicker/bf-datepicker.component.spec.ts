import { ComponentFixture, TestBed } from '@angular/core/testing';
import { formatISO } from 'date-fns';
import { BfDatepickerComponent } from './bf-datepicker.component';
import { DatepickerCalendar } from './datepicker-calendar';

const iso = (date: Date) => formatISO(date, { representation: 'date' });

describe('the calendar', () => {
  const calendar = new DatepickerCalendar();

  it.each([
    ['2021-02-10', 4, '2021-02-01', '2021-02-28'],
    ['2026-03-31', 6, '2026-02-23', '2026-04-05'],
    ['2026-06-01', 5, '2026-06-01', '2026-07-05'],
  ])('%s: %i weeks, from %s to %s', (date, weeks, first, last) => {
    calendar.init(new Date(`${date}T15:00`));
    const days = calendar.calendarMatrix.flat();
    expect([calendar.calendarMatrix.length, iso(days[0]!), iso(days.at(-1)!)]).toEqual([weeks, first, last]);
  });

  it('stays at the end of a shorter month, and goes back 34 years', () => {
    calendar.init(new Date(2024, 0, 31));
    calendar.switchToNextMonth();
    expect(iso(calendar.selectedDate)).toBe('2024-02-29');
    const years = calendar.yearMatrix;
    expect([years.length, iso(years[0]![0]!), iso(years[4]![6]!)]).toEqual([5, '1990-02-28', '2024-02-29']);
  });
});

describe('the date picker', () => {
  let fixture: ComponentFixture<BfDatepickerComponent>;
  const element = () => fixture.nativeElement as HTMLElement;
  const title = () => element().querySelector('.datepicker-bar-title')?.textContent?.trim();
  const active = () => element().querySelector('.is-active')!;

  function draw(date?: Date | string): void {
    fixture = TestBed.createComponent(BfDatepickerComponent);
    fixture.componentRef.setInput('date', date);
    fixture.detectChanges();
  }

  async function press(selector: string, text = ''): Promise<void> {
    const entries = [...element().querySelectorAll<HTMLElement>(selector)];
    entries.find(({ textContent }) => textContent.includes(text))!.click();
    await Promise.resolve();
  }

  it.each([
    ['03/02/2026', 'março 2026'],
    ['2026-04-02T10:00:00-03:00', 'abril 2026'],
    [new Date(2026, 4, 2), 'maio 2026'],
    ['ontem', 'janeiro 2030'],
    [undefined, 'janeiro 2030'],
  ])('starts from %s at %s', (date, expected) => {
    vi.useFakeTimers({ now: new Date(2030, 0, 5) });
    draw(date);
    expect(title()).toBe(expected);
    vi.useRealTimers();
  });

  it('moves by months, years and days, and hands out only what is confirmed', async () => {
    draw('01/31/2026');
    const chosen: string[] = [];
    fixture.componentInstance.didSelectDate.subscribe((date) => chosen.push(iso(date)));
    await press('.datepicker-btn-next');
    expect([title(), active().textContent!.trim()]).toEqual(['fevereiro 2026', '28']);
    await press('.next-month', '01');
    expect(title()).toBe('março 2026');
    await press('.datepicker-bar-title');
    expect(document.activeElement?.textContent?.trim()).toBe('2026');
    await press('.datepicker-years-entry', '2020');
    expect(document.activeElement?.className).toBe('datepicker-bar-title');
    expect(title()).toBe('março 2020');
    active().dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowUp', bubbles: true }));
    expect(title()).toBe('fevereiro 2020');
    expect(chosen).toEqual([]);
    await press('.datepicker-btn-choose');
    expect(chosen).toEqual(['2020-02-23']);
  });
});
