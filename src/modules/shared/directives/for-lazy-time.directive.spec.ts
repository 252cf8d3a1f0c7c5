/*
 * Tests how the repeating directive splits a long list into two steps and updates its rows
 * afterwards. The host component holds plain fields; a helper assigns them and runs change
 * detection, which is when the directive compares lists. Fake timers stand in for the delay, so
 * the tests can stop just before and exactly at its end.
 */
import { Component } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ForLazyTimeDirective } from './for-lazy-time.directive';

interface Match {
  readonly id: number;
  readonly name: string;
}

const matches = (count: number, from = 0): Match[] =>
  Array.from({ length: count }, (_, index) => ({ id: from + index, name: `m${from + index}` }));

@Component({
  imports: [ForLazyTimeDirective],
  template: `
    <i *forLazyTime="let match of list; let index = index; let count = count; batchId: batchId; trackBy: byId">
      {{ index }}/{{ count }} {{ match.name }}
    </i>
  `,
})
class Screen {
  list: Match[] | null = null;
  batchId = -2;
  readonly byId = (_index: number, { id }: Match) => id;
}

describe('ForLazyTimeDirective', () => {
  let fixture: ComponentFixture<Screen>;
  const rows = () => Array.from<HTMLElement>(fixture.nativeElement.querySelectorAll('i'));
  const names = () => rows().map(({ textContent }) => textContent!.trim().split(' ')[1]);

  function show(change: Partial<Screen> = {}): void {
    Object.assign(fixture.componentInstance, change);
    fixture.changeDetectorRef.detectChanges();
  }

  beforeEach(() => {
    vi.useFakeTimers();
    fixture = TestBed.createComponent(Screen);
    // An empty list equals what the directive holds at the start, so the two steps are still ahead
    // for the first list with items.
    show({ list: [] });
  });

  afterEach(() => vi.useRealTimers());

  it('shows the first list in two steps and later ones at once', () => {
    show({ list: matches(40) });
    expect(rows()).toHaveLength(15);
    vi.advanceTimersByTime(499);
    // Another check with the same items must neither restart the timer nor bring the other rows
    // early.
    show();
    expect(rows()).toHaveLength(15);
    vi.advanceTimersByTime(1);
    show();
    expect(rows()).toHaveLength(40);
    expect(rows()[39]!.textContent!.trim()).toBe('39/40 m39');

    // The batch has had its two steps, so all 50 rows come without a timer.
    show({ list: matches(50) });
    expect(rows()).toHaveLength(50);
  });

  it('starts with two steps again after a new batch', () => {
    show({ list: matches(40) });
    vi.advanceTimersByTime(500);
    // The changed batchId makes this list a first one again; the next call repeats 7 and therefore
    // gets its 40 rows at once.
    show({ batchId: 7, list: matches(40, 100) });
    expect(rows()).toHaveLength(15);
    vi.advanceTimersByTime(500);
    show({ batchId: 7, list: matches(40, 200) });
    expect(rows()).toHaveLength(40);
  });

  it('never brings back a list that a newer one has replaced', () => {
    show({ list: matches(40) });
    show({ list: matches(2, 100) });
    expect(names()).toEqual(['m100', 'm101']);
    // The timer of the 40 items would fire here and bring m0 to m39 back if the second list had
    // not cancelled it.
    vi.advanceTimersByTime(500);
    show();
    expect(names()).toEqual(['m100', 'm101']);
  });

  it('keeps the rows that stay, in their new order and with their new records', () => {
    const [a, b, c] = matches(3) as [Match, Match, Match];
    show({ list: [a, b, c] });
    const [rowA, , rowC] = rows();
    // The ids match rows to items: 2 comes first, 0 second with a new record, and the row of 1
    // goes.
    show({ list: [c, { ...a, name: 'new' }] });
    expect(rows()).toEqual([rowC, rowA]);
    expect(rowA!.textContent!.trim()).toBe('1/2 new');

    // A list may also change in place, or go away.
    fixture.componentInstance.list!.push(b);
    // The array is still the same object; the change is found because the directive compares it
    // with its own copy.
    show();
    expect(names()).toEqual(['m2', 'new', 'm1']);
    show({ list: null });
    expect(rows()).toHaveLength(0);
  });
});
