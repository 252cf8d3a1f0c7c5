/*
 * Tests several directives together on one element of a small host component, whose signals drive
 * the inputs and whose array keeps the length of each reported batch. Each test opens a fresh
 * screen, changes a signal or the element itself, waits for rendering or a microtask, and reads
 * the result from the DOM or the array.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomChangeDirective } from './dom-change.directive';
import { ScrollIntoActiveVisibleDirective } from './scroll-into-active-visible.directive';
import { StyleBackgroundImageDirective } from './style-background-image.directive';

@Component({
  imports: [DomChangeDirective, ScrollIntoActiveVisibleDirective, StyleBackgroundImageDirective],
  template: `
    <div
      [scrollIntoVisibleWhenActive]="isActive()"
      [styleBackgroundImage]="picture()"
      (domChange)="changes.push($event.length)"
    ></div>
  `,
})
class Screen {
  readonly isActive = signal(false);
  readonly picture = signal<string | null>(null);
  readonly changes: number[] = [];
}

describe('element directives', () => {
  function open() {
    const fixture = TestBed.createComponent(Screen);
    const element = fixture.nativeElement.firstElementChild as HTMLElement;
    return { fixture, element, screen: fixture.componentInstance };
  }

  it('bring an element into view within its strip when it becomes active, and leave the page alone', async () => {
    const { fixture, element, screen } = open();
    const strip = element.parentElement!;
    const scrollPage = vi.spyOn(window, 'scrollTo').mockReturnValue();
    vi.spyOn(strip, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 300, 50));
    // The element lies at 500 to 600 while its strip shows 0 to 300, so the correction is (500 +
    // 600 - 0 - 300) / 2 = 400. Vertically both span 0 to 50, which leaves scrollTop at 0.
    vi.spyOn(element, 'getBoundingClientRect').mockReturnValue(new DOMRect(500, 0, 100, 50));
    document.body.append(strip);
    await fixture.whenStable();
    expect(strip.scrollLeft).toBe(0);
    screen.isActive.set(true);
    await fixture.whenStable();
    // The scroll waits for an animation frame after rendering, so stability alone may come too
    // early.
    await vi.waitFor(() => expect(strip.scrollLeft).toBe(400));
    expect([strip.scrollTop, scrollPage.mock.calls]).toEqual([0, []]);
  });

  it('show a picture behind an element, whatever its address holds, and take it away', async () => {
    const { fixture, screen, element } = open();
    screen.picture.set("/d'or.svg");
    await fixture.whenStable();
    expect(element.style.backgroundImage).toMatch(/^url\(["']\/d%27or\.svg["']\)$/);
    screen.picture.set(null);
    await fixture.whenStable();
    expect(element.style.backgroundImage).toBe('');
  });

  it('report changes of an element in batches, until it goes', async () => {
    const { fixture, screen, element } = open();
    await fixture.whenStable();
    // Emptied in place, so that changes made by the first rendering don't count below.
    screen.changes.length = 0;
    element.append('a', 'b');
    element.title = 'c';
    await Promise.resolve();
    // Appending two texts in one call makes one record and the title makes another; both arrive in
    // a single batch.
    expect(screen.changes).toEqual([2]);
    fixture.destroy();
    element.append('d');
    await Promise.resolve();
    expect(screen.changes).toEqual([2]);
  });
});
