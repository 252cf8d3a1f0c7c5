/*
 * Checks in which portions a list draws its rows. The component draws the groups that
 * `drawRowsInSteps` lets through, and a `MutationObserver` notes each text that the page has had
 * on the way. The test changes the matches or folds a league, waits until the page is stable, and
 * compares those texts.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { match } from '@testing/offer-records';
import { groupByDiscipline, groupByLeague } from '../selectors/match-groups';
import { drawRowsInSteps } from './draw-rows-in-steps';
import { FoldedGroups } from './folded-groups';

const matches = signal('');

/** "football tennis": a letter stands for a match. */
function group(text: string) {
  // Each word becomes a sport with one league, and both get the word's position plus 1 as id: in
  // "ab c", `a` and `b` belong to 1 and `c` to 2.
  const sports = text.split(' ').flatMap((names, sport) => [...names].map((name) => ({ name, sport })));
  const list = sports.map(({ name, sport }) => match(name, { sports_groups_ids: [sport + 1, 0, sport + 1] }));
  return groupByDiscipline(list).map(groupByLeague);
}

@Component({
  template: `
    @for (block of blocks(); track $index) {
      @for (league of block.leagues; track league.league.id) {
        @if (!folded.has(league.league.id)) {
          @for (match of league.matches; track match.id) {
            {{ match.id }}
          }
        }
      }
      {{ block.matches.length }}
    }
  `,
})
class ListComponent {
  readonly folded = new FoldedGroups();
  protected readonly blocks = drawRowsInSteps(() => group(matches()), this.folded, new FoldedGroups());
}

it('a list draws a few new rows at a time from its top, and keeps those that stand', async () => {
  matches.set('abcdef ghijk');
  const page = TestBed.createComponent(ListComponent);
  const seen = new Set<string>();
  // The set keeps each different text once, in the order of its first appearance.
  const note = () => seen.add(page.nativeElement.textContent.replace(/\s/g, ''));
  new MutationObserver(note).observe(page.nativeElement, { childList: true, characterData: true, subtree: true });
  await page.whenStable();
  // Three new rows at a time, the second sport after the first is complete. The number is the
  // sport's full count, so 6 stands there while three rows are drawn.
  expect([...seen]).toEqual(['abc6', 'abcdef6', 'abcdef6ghi5', 'abcdef6ghijk5']);

  seen.clear();
  matches.set('xyzvabc gk');
  await page.whenStable();
  // `a`, `b`, `c`, `g` and `k` stay in place and don't count as new. Of the four new rows `x`, `y`
  // and `z` come first, then `v`.
  expect([...seen]).toEqual(['xyzabc7gk2', 'xyzvabc7gk2']);

  matches.set('abcdefghijklm');
  await page.whenStable();
  page.componentInstance.folded.toggle(1);
  await page.whenStable();
  // Forgets the texts of folding, so that those of unfolding are left: ten rows, then all 13.
  seen.clear();
  page.componentInstance.folded.toggle(1);
  await page.whenStable();
  // As many at once as a screen holds.
  expect([...seen]).toEqual(['abcdefghij13', 'abcdefghijklm13']);
});
