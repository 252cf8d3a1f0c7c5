import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { drawInSteps } from './draw-in-steps';

const names = signal<readonly string[]>([]);

@Component({ template: '{{ names().slice(0, drawn()).join() }}' })
class ListComponent {
  protected readonly names = names;
  protected readonly drawn = drawInSteps(() => names().length);
}

it('a view in steps shows one piece more each time, also of those that come later', async () => {
  const page = TestBed.createComponent(ListComponent);
  const text: Node = page.nativeElement;
  const seen: string[] = [];
  new MutationObserver(() => seen.push(text.textContent!)).observe(text, {
    characterData: true,
    subtree: true,
  });
  await page.whenStable();
  names.set(['a', 'b', 'c']);
  await page.whenStable();
  names.update((list) => [...list, 'd']);
  await page.whenStable();
  expect(seen).toEqual(['', 'a', 'a,b', 'a,b,c', 'a,b,c,d']);
});
