/*
 * Checks in a small host component that the directive swaps pictures under the pointer and comes
 * back to the current one. The images cover a bound path with a hover picture, a plain src with
 * one, and a path without one.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AssetsSrcDirective } from './assets-src.directive';
import { AssetsSrcService } from './assets-src.service';

@Component({
  imports: [AssetsSrcDirective],
  template: `
    <img [assetsSrc]="path()" hoverSrc="over.svg" alt="" />
    <img src="/plain.svg" hoverSrc="over.svg" alt="" />
    <img assetsSrc="star.svg" alt="" />
  `,
})
class Screen {
  readonly path = signal('heart.svg');
}

describe('AssetsSrcDirective', () => {
  it('shows another picture under the pointer, then its own as it is by now', async () => {
    // The prefix tells resolved paths from untouched ones: "/plain.svg" never gets it.
    TestBed.configureTestingModule({
      providers: [{ provide: AssetsSrcService, useValue: { resolve: (path: string) => `/op/${path}` } }],
    });
    const fixture = TestBed.createComponent(Screen);
    const images = Array.from<HTMLImageElement>(fixture.nativeElement.querySelectorAll('img'));
    const sources = async () => {
      await fixture.whenStable();
      return images.map((image) => image.getAttribute('src'));
    };
    expect(await sources()).toEqual(['/op/heart.svg', '/plain.svg', '/op/star.svg']);
    // Taken out of the list, so the later expectations name two pictures.
    const star = images.pop()!;
    // Watches the setter, as even assigning the same address would count as a reload.
    const reload = vi.spyOn(star, 'src', 'set');
    star.dispatchEvent(new Event('mouseenter'));

    images.forEach((image) => image.dispatchEvent(new Event('mouseenter')));
    expect(await sources()).toEqual(['/op/over.svg', '/op/over.svg']);
    expect(reload).not.toHaveBeenCalled();

    // Changes while the pointer is still over the picture; only leaving it shows the new one.
    fixture.componentInstance.path.set('heart-filled.svg');
    await fixture.whenStable();
    images.forEach((image) => image.dispatchEvent(new Event('mouseleave')));
    expect(await sources()).toEqual(['/op/heart-filled.svg', '/plain.svg']);

    // An empty path leaves the last picture in place.
    fixture.componentInstance.path.set('');
    expect(await sources()).toEqual(['/op/heart-filled.svg', '/plain.svg']);
  });
});
