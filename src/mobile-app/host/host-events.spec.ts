/*
 * Checks the host events through real template bindings. A small component records what its
 * listeners receive, and open() renders it and returns a function that plays one finger's pointer
 * events. The tests cover swipe thresholds, two-finger gestures, the touch action set on elements,
 * and the removal of the scroll listener.
 */
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GestureEvent } from './gestures';
import { provideHostEvents } from './host-events.providers';

/**
 * The options of the paragraph are broken JSON on purpose, to reach the fallback. The area has no
 * listener for "rotate".
 */
@Component({
  host: { '(window:scroll-outside-ngzone)': 'scrolls = scrolls + 1' },
  template: `
    <div
      data-hammer-options='{ "touchAction": "none" }'
      (swipeleft)="onGesture($event)"
      (swiperight)="onGesture($event)"
      (pinch)="onGesture($event)"
    >
      <b>Brasil</b>
    </div>
    <p data-hammer-options="{ pan-y" (swipeleft)="onGesture($event)"></p>
  `,
})
class Screen {
  scrolls = 0;
  readonly gestures: GestureEvent[] = [];

  onGesture(event: Event | GestureEvent): void {
    this.gestures.push(event as GestureEvent);
  }
}

describe('host events', () => {
  function open() {
    const handleError = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideHostEvents(), { provide: ErrorHandler, useValue: { handleError } }],
    });
    const fixture = TestBed.createComponent(Screen);
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const area = fixture.nativeElement.querySelector('div') as HTMLElement;
    const touch = (type: string, x: number, y: number, timeStamp: number, pointerId = 1) => {
      const event = new PointerEvent(type, { clientX: x, clientY: y, pointerId, bubbles: true });
      // An event's own timeStamp is read-only and tells the real time, so it is shadowed to
      // control the speed of a swipe.
      Object.defineProperty(event, 'timeStamp', { value: timeStamp });
      area.firstElementChild!.dispatchEvent(event);
    };
    return { fixture, area, touch, handleError, screen: fixture.componentInstance };
  }

  // A swipe needs 30 pixels and more than 0.3 pixels a millisecond: 60 in 100 ms is 0.6, but 60 in
  // 1000 ms only 0.06. The last row moves further down (90) than across (40).
  it.each([
    [['swipeleft'], 'a fast move to the left', -60, 10, 100],
    [['swiperight'], 'a fast move to the right', 60, -10, 100],
    [[], 'a slow move', -60, 0, 1000],
    [[], 'a short move', -10, 0, 10],
    [[], 'scrolling down', 40, 90, 100],
  ])('reports %j for %s', (expected, _name, x, y, time) => {
    const { touch, screen, area } = open();
    touch('pointerdown', 200, 200, 0);
    touch('pointermove', 200 + x, 200 + y, time);
    touch('pointerup', 200 + x, 200 + y, time);
    expect(screen.gestures.map(({ type }) => type)).toEqual(expected);
    expect(screen.gestures.every(({ target }) => target === area.firstElementChild)).toBe(true);
  });

  it('tells two fingers from a swipe', () => {
    const { touch, screen } = open();
    touch('pointerdown', 100, 100, 0, 1);
    touch('pointerdown', 200, 100, 0, 2);
    touch('pointermove', 300, 100, 50, 2);
    touch('pointerup', 300, 100, 60, 2);
    touch('pointerup', 100, 100, 60, 1);
    // The fingers go from 100 to 200 pixels apart, hence scale 2. Lifting them adds no swipe,
    // since two fingers took part.
    expect(screen.gestures.map(({ type, scale }) => [type, scale])).toEqual([['pinch', 2]]);

    // With all fingers lifted the count starts anew, so one finger swipes again.
    touch('pointerdown', 200, 100, 100, 1);
    touch('pointerup', 100, 100, 150, 1);
    expect(screen.gestures).toHaveLength(2);
  });

  it('leaves the page to scroll as the element says, or up and down', () => {
    const { fixture, area, handleError } = open();
    expect(area.style.touchAction).toBe('none');
    expect(fixture.nativeElement.querySelector('p').style.touchAction).toBe('pan-y');
    // Only the paragraph's single listener meets the broken options.
    expect(handleError).toHaveBeenCalledOnce();
  });

  it('reports scrolling of the window until the component goes', () => {
    const { fixture, screen } = open();
    window.dispatchEvent(new Event('scroll'));
    expect(screen.scrolls).toBe(1);
    fixture.destroy();
    window.dispatchEvent(new Event('scroll'));
    expect(screen.scrolls).toBe(1);
  });
});
