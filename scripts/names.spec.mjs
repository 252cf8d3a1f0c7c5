/*
 * Holds the app's real sources to the name checks, then feeds those checks small slips to show
 * that they notice them. The sources come from the disk, so a renamed route, icon or class can
 * fail these tests.
 */
import { expect, it } from 'vitest';
import { findLostNames, findUnknownNames, readSources } from './names.mjs';

it('finds no name in the app that stands for nothing', () => {
  expect(findUnknownNames(readSources())).toEqual([]);
});

it.each([
  ['a { color: var(--kv-inc); }', 'no sheet defines the style variable --kv-inc'],
  ['<zvk-icon class="big" name="gifts" />', 'scripts/icon-list.mjs has no icon "gifts"'],
  [`<zvk-icon [name]="isOpen() ? 'tick' : 'coppy'" />`, 'scripts/icon-list.mjs has no icon "coppy"'],
  [`<zvk-icon [name]="'coppy'" />`, 'scripts/icon-list.mjs has no icon "coppy"'],
  ["{ icon: 'walet' }", 'scripts/icon-list.mjs has no icon "walet"'],
  [`<a [routerLink]="['/br', 'pagamentos', 'saques', id]">`, 'no route answers /br/pagamentos/saques'],
  ['<a routerLink="/br/pagamento">', 'no route answers /br/pagamento'],
  ["{ link: '/br/pagamentos/saques' }", 'no route answers /br/pagamentos/saques'],
  ["this.router.navigateByUrl('/br/saque')", 'no route answers /br/saque'],
])('names the slip in %s with its file and line', (slip, complaint) => {
  const sources = readSources().set('src/new.ts', `\n${slip}`);
  expect(findUnknownNames(sources)).toEqual([`src/new.ts:2  ${complaint}`]);
});

it('names what a text for developers speaks of in vain', () => {
  // `PressShield` must stand in the sources as a whole word, while `PressShields` shows that a
  // longer name isn't taken for it.
  const text = 'Copy `payments/history-page.component.ts`; `PressShields` and `PressShield` guard `scripts/names.mjs`.';
  expect(findLostNames(new Map([['README.md', text]]), readSources())).toEqual([
    'README.md:1  there is no payments/history-page.component.ts',
    'README.md:1  there is no PressShields',
  ]);
});
