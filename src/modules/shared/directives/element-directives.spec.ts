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

  it('bring an element into view when it becomes active, and leave the page where it is', async () => {
    const { fixture, element, screen } = open();
    const scrollIntoView = vi.fn(() => vi.stubGlobal('scrollY', 700));
    Object.assign(element, { scrollIntoView });
    const scrollPage = vi.spyOn(window, 'scrollTo').mockReturnValue();
    vi.stubGlobal('scrollY', 20);
    await fixture.whenStable();
    expect(scrollIntoView).not.toHaveBeenCalled();
    screen.isActive.set(true);
    await fixture.whenStable();
    await vi.waitFor(() => expect(scrollIntoView).toHaveBeenCalledOnce());
    screen.isActive.set(false);
    await fixture.whenStable();
    await new Promise(requestAnimationFrame);
    expect(scrollIntoView).toHaveBeenCalledOnce();
    expect(scrollPage).toHaveBeenLastCalledWith(expect.objectContaining({ top: 20 }));
    vi.unstubAllGlobals();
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
    screen.changes.length = 0;
    element.append('a', 'b');
    element.title = 'c';
    await Promise.resolve();
    expect(screen.changes).toEqual([2]);
    fixture.destroy();
    element.append('d');
    await Promise.resolve();
    expect(screen.changes).toEqual([2]);
  });
});
