/*
 * Renders a known and an unknown icon beside the lazy loader, then checks that the known one gains
 * its image and which names end up in the document's style sheets.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { ZvkIconLazyLoaderComponent } from './zvk-icon-lazy-loader.component';

@Component({
  imports: [ZvkIconComponent, ZvkIconLazyLoaderComponent],
  template: `<zvk-icon-lazy-loader /><zvk-icon name="world-of-tanks-w.o.t" /><zvk-icon name="chess" />`,
})
class IconsPageComponent {}

const image = (icon: Element): string => getComputedStyle(icon).getPropertyValue('mask');

it('e-sport icons draw themselves once their file has come', async () => {
  const page = TestBed.createComponent(IconsPageComponent);
  page.detectChanges();
  const [tank, unknown] = page.nativeElement.querySelectorAll('zvk-icon');
  // Computed styles need an element that is attached to the document.
  document.body.append(page.nativeElement);
  expect(image(tank)).not.toContain('svg');

  await vi.waitFor(() => expect(image(tank)).toContain('data:image/svg+xml'));
  // An unregistered name stays without an image even after the others have come.
  expect(image(unknown)).not.toContain('svg');

  // Rules of other kinds give undefined and are filtered out; zvk-icon[name="wwe"] gives wwe.
  const names = Array.from(document.styleSheets)
    .flatMap((sheet) => Array.from(sheet.cssRules, (rule) => /zvk-icon\[name="?([^"\]]+)/.exec(rule.cssText)?.[1]))
    .filter(Boolean);
  expect(names.sort()).toEqual([
    'call-of-duty-cod',
    'fifa-e-football',
    'hearthstone-hs',
    'heroes-of-the-storm-hots',
    'king-of-glory-kog',
    'league-of-legends-wild-rift',
    'rocket-league-rocket-l',
    'soccer',
    'the-oscars',
    'world-of-tanks-w.o.t',
    'world-of-warcraft-w.o.w',
    'wwe',
  ]);
});
