/*
 * Tests the scrolling directives in jsdom, which has no layout, by defining sizes and positions on
 * the elements by hand. A shared helper creates a host component, applies settings, measures its
 * first element and only then renders, so that whatever runs on the first rendering already sees
 * them. The tests then send scroll events, clicks or stream values and check the calls and reports
 * that follow. Errors go to a mock in place of the real handler.
 */
import { Component, ErrorHandler } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Observable, Subject } from 'rxjs';
import { CenterElementDirective } from './center-element.directive';
import { InfiniteScrollerDirective } from './infinite-scroller.directive';
import { ScrollEnds } from './scroll-ends';
import { ScrollIntoStickyConfig, ScrollIntoStickyElementDirective } from './scroll-into-sticky-element.directive';
import { ScrollMaximumWithObserveDirective } from './scroll-maximum-with-observe.directive';
import { ScrollMaximumDirective } from './scroll-maximum.directive';

const handleError = vi.fn();

/** jsdom draws nothing: the test says where everything stands. */
function measure(element: Element, measures: Record<string, number>): void {
  for (const [name, value] of Object.entries(measures)) {
    // An own property hides the one inherited from the prototype. It is configurable and writable
    // so that a test can measure again and code can assign to it.
    Object.defineProperty(element, name, { value, configurable: true, writable: true });
  }
}

function scroll(element: Element, scrollTop: number): void {
  // The position has to be set before the event, because the listeners read it while the event is
  // dispatched.
  measure(element, { scrollTop });
  element.dispatchEvent(new Event('scroll'));
}

function open<T>(screen: new () => T, settings: Partial<T> = {}): { fixture: ComponentFixture<T>; box: HTMLElement } {
  TestBed.configureTestingModule({
    providers: [{ provide: ErrorHandler, useValue: { handleError } }],
  });
  const fixture = TestBed.createComponent(screen);
  // Settings go in before the first rendering: the scroller reads immediateCallback and the sticky
  // directive its stream just once, at the start.
  Object.assign(fixture.componentInstance as object, settings);
  const box = fixture.nativeElement.firstElementChild as HTMLElement;
  // The farthest scroll positions follow from these: 400 - 100 = 300 to the right and 1000 - 300 =
  // 700 down.
  measure(box, { scrollWidth: 400, clientWidth: 100, scrollHeight: 1000, clientHeight: 300 });
  fixture.detectChanges();
  return { fixture, box };
}

@Component({
  imports: [ScrollMaximumDirective, ScrollMaximumWithObserveDirective],
  template: `<div (scrollMaximum)="ends.push($event)" (scrollMaximumWithObserve)="observed.push($event)"></div>`,
})
class Strip {
  /**
   * Each directive fills its own array, which lets a test tell the reports apart.
   */
  readonly ends: ScrollEnds[] = [];
  readonly observed: ScrollEnds[] = [];
}

@Component({
  imports: [InfiniteScrollerDirective],
  template: `<div infiniteScroller [scrollCallback]="more" [immediateCallback]="atOnce"></div>`,
})
class List {
  more: (() => Observable<unknown>) | null = null;
  atOnce = false;
}

@Component({
  imports: [ScrollIntoStickyElementDirective],
  template: `
    <div
      [scrollStream]="events"
      [scrollIntoStickyConfig]="config"
      [stickyElementSelector]="selector"
      [stickyScrollEnabled]="enabled"
    ></div>
  `,
})
class Sheet {
  readonly events = new Subject<void>();
  config: ScrollIntoStickyConfig = {};
  selector = '';
  enabled = true;
}

@Component({
  imports: [CenterElementDirective],
  template: `<div #strip><b #extra></b><i [centerElement]="{ containerRef: strip, extraFieldRef: extra }"></i></div>`,
})
class Tabs {}

describe('CenterElementDirective', () => {
  it.each([
    ['into the middle', 450, 380],
    ['back to the beginning', 10, 0],
  ])('brings a pressed entry %s', (_name, offset, left) => {
    const { box } = open(Tabs);
    const [extra, entry] = Array.from(box.children) as [HTMLElement, HTMLElement];
    const scrollTo = vi.fn();
    Object.assign(box, { scrollTo });
    // Half the free width is (100 - 20) / 2 = 40. An offset of 450 is beyond it and gives 450 - 40
    // - 30 = 380; an offset of 10 is not, and gives 0.
    measure(box, { offsetWidth: 100, scrollLeft: 150 });
    measure(extra, { offsetWidth: 30 });
    measure(entry, { offsetWidth: 20 });
    box.getBoundingClientRect = () => new DOMRect(8, 0, 100, 40);
    // On screen the entry stands left of its offset by the 150 already scrolled, and the strip
    // itself begins at 8; the directive has to undo both.
    entry.getBoundingClientRect = () => new DOMRect(8 + offset - 150, 0, 20, 40);
    entry.click();
    expect(scrollTo).toHaveBeenCalledWith({ left, top: 0, behavior: 'smooth' });
  });
});

describe('scroll ends', () => {
  it('are reported when drawn and on every scroll, right and bottom a pixel early', async () => {
    const { fixture, box } = open(Strip);
    const { ends, observed } = fixture.componentInstance;
    // Gives the report on drawing one frame to arrive.
    await new Promise(requestAnimationFrame);
    expect(ends).toEqual([{ maxLeft: true, maxRight: false, maxTop: true, maxBottom: false }]);
    // The observing directive reports nothing on drawing, just on scrolls and changes inside.
    expect(observed).toEqual([]);

    // Half a pixel short of 300 already counts as the right end, while half a pixel down no longer
    // counts as the top: the tolerance applies to right and bottom alone.
    measure(box, { scrollLeft: 299.5 });
    scroll(box, 0.5);
    expect(ends[1]).toEqual({ maxLeft: false, maxRight: true, maxTop: false, maxBottom: false });
    expect(observed).toEqual([ends[1]]);
  });

  it('are reported when something inside comes or goes', async () => {
    const { fixture, box } = open(Strip);
    const { observed } = fixture.componentInstance;
    box.append(document.createElement('ul'));
    await vi.waitFor(() => expect(observed).toHaveLength(1));
    // The item goes into the list, not into the box, so this report depends on watching the whole
    // subtree.
    box.firstElementChild!.append(document.createElement('li'));
    await vi.waitFor(() => expect(observed).toHaveLength(2));

    // Destroying the fixture also has to take the scroll listener off, since the box can still
    // receive events.
    fixture.destroy();
    scroll(box, 10);
    expect(observed).toHaveLength(2);
  });
});

describe('InfiniteScrollerDirective', () => {
  it('asks for more past 70 % on the way down, one request at a time', () => {
    const answers: Subject<void>[] = [];
    // Stores the answer and returns it, so that the test decides when each request ends.
    const more = vi.fn(() => (answers[answers.length] = new Subject<void>()));
    const { fixture, box } = open(List, { more });
    // With 300 of 1000 visible, 70 % is passed above 400. The first event has nothing to be
    // compared with, 400 and 300 go up, and just 400.5 asks.
    for (const scrollTop of [500, 400, 400.5, 300]) {
      scroll(box, scrollTop);
    }
    expect(more).toHaveBeenCalledTimes(1);
    // 390 is too early and 400 is exactly 70 %, which isn't enough. 410 qualifies but is dropped,
    // because the first request is still open.
    for (const scrollTop of [390, 400, 410]) {
      scroll(box, scrollTop);
    }
    expect(more).toHaveBeenCalledTimes(1);

    // A failed request is handed to the error handler and counts as ended, so the next scroll may
    // ask again.
    answers[0]!.error('offline');
    expect(handleError).toHaveBeenCalledWith('offline');
    scroll(box, 420);
    expect(more).toHaveBeenCalledTimes(2);

    answers[1]!.complete();
    // Without a callback a qualifying scroll asks for nothing and raises no error.
    fixture.componentInstance.more = null;
    fixture.changeDetectorRef.detectChanges();
    scroll(box, 430);
    expect(more).toHaveBeenCalledTimes(2);
  });

  it('can ask as soon as the list is drawn', () => {
    const more = vi.fn(() => new Subject());
    open(List, { more, atOnce: true });
    // No scroll event was sent: the request comes from the first rendering itself.
    expect(more).toHaveBeenCalledOnce();
  });
});

describe('ScrollIntoStickyElementDirective', () => {
  const sticky = document.createElement('header');
  // The header is never put into the page, so its height has to be defined here.
  measure(sticky, { offsetHeight: 50 });

  // The element stands at 300. The configured header takes 50 + 20 = 70, which leaves 230; with
  // its own distances it is 300 - 50 + 5 = 255. A selector that finds nothing takes 0 and leaves
  // 300.
  it.each<[string, Partial<Sheet>, ScrollToOptions | null]>([
    ['without a sticky element', {}, null],
    ['below the one configured', { config: { stickyRef: sticky } }, { top: 230, behavior: 'smooth' }],
    [
      'with its own distances',
      { config: { stickyRef: sticky, extraMargin: 0, extraScroll: 5, scrollBehavior: 'auto' } },
      { top: 255, behavior: 'auto' },
    ],
    ['below one that is not there', { selector: '.nowhere' }, { top: 300, behavior: 'smooth' }],
    ['while switched off', { selector: '.nowhere', enabled: false }, null],
  ])('scrolls %s', (_name, settings, expected) => {
    const scrollBy = vi.spyOn(window, 'scrollBy').mockImplementation(() => undefined);
    // The cases share the spied function, so calls from earlier ones are cleared.
    scrollBy.mockClear();
    const { fixture, box } = open(Sheet, settings);
    // The top must not be 0, for which the directive doesn't scroll at all.
    box.getBoundingClientRect = () => new DOMRect(0, 300, 100, 20);
    fixture.componentInstance.events.next();
    expect(scrollBy.mock.calls).toEqual(expected ? [[expected]] : []);
  });
});
