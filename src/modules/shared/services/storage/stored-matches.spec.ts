/*
 * Checks the lifetime of stored matches by moving a fake clock, with a new page for each read.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageNamespace } from './local-storage-namespace.enum';
import { StoredMatches } from './stored-matches';

const { STANDARD_SINGLE_VIEW } = LocalStorageNamespace;

/** Each call is another page of the same browser. */
function openPage(): StoredMatches {
  // Gives each page a new `LocalStorageService`; otherwise reads would come from the memory of the
  // one before.
  TestBed.resetTestingModule();
  return TestBed.runInInjectionContext(() => new StoredMatches(STANDARD_SINGLE_VIEW));
}

it('keeps matches for six hours', () => {
  vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
  localStorage.clear();
  expect(openPage().read()).toBe('');
  openPage().keep([7, 12]);
  vi.setSystemTime(new Date('2026-05-01T17:59:59Z'));
  expect(openPage().read()).toBe('7,12');
  // Exactly six hours is too old already, and reading then also empties the entry.
  vi.setSystemTime(new Date('2026-05-01T18:00:00Z'));
  expect(openPage().read()).toBe('');
  expect(localStorage.getItem(STANDARD_SINGLE_VIEW)).toBe('{}');

  // A date that can't be parsed gives an age of NaN, which is below no limit, so the matches count
  // as too old.
  localStorage.setItem(STANDARD_SINGLE_VIEW, '{"matches":"7","last_update":"ontem"}');
  expect(openPage().read()).toBe('');
  vi.useRealTimers();
});
