/*
 * Runs the real SingleMatchNavigation with a stubbed router, store and match view, and checks what
 * it asks of the view and the manager. For each row of the table, visit sets up the providers from
 * a Page and returns a pass function along with two spies. The test then calls pass twice with the
 * same rules and compares the spies' calls with the row.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { Match } from '@modules/shared/models/match';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { OpeningRules, SingleMatchNavigation } from './single-match-navigation.service';

const { forwardByRouter, backByBrowserButton, backByBreadcrumb } = NavigationDirectionTypes;
const match = new Match({ id: 1 });
const allowed: OpeningRules = { isAllowed: true, isAllowedForEsport: true };
const denied: OpeningRules = { isAllowed: false, isAllowedForEsport: false };

interface Page {
  readonly direction: NavigationDirectionTypes;
  readonly isEsport?: boolean;
  readonly modal?: object;
}

function visit({ direction, isEsport = false, modal }: Page) {
  const openMatch = vi.fn();
  const goBack = vi.fn();
  const router = {
    url: '',
    // The id stays 7 for both calls. Where the first call acts, it stores 7, so the second finds
    // the page already passed over and returns.
    lastSuccessfulNavigation: () => ({ id: 7 }),
    // Null means that no navigation is under way; a truthy value would make pass return at once.
    currentNavigation: () => null,
    parseUrl: () => ({ root: { children: { modal } } }),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: router },
      { provide: Store, useValue: { selectSignal: () => () => isEsport } },
      { provide: SingleMatchViewService, useValue: { openMatch } },
    ],
  });
  // Injected after the providers are set, because the service takes its router, store and view in
  // field initialisers.
  const navigation = TestBed.inject(SingleMatchNavigation);
  const manager = {
    // Emits synchronously, so the whole effect has happened by the time pass returns and the test
    // needn't wait.
    getNavigationDirectionType: () => of(direction),
    checkNavigationBackBrowser: goBack,
    checkNavigationBackBreadcrumb: () => undefined,
  } as Partial<SingleEventNavigationManager> as SingleEventNavigationManager;
  return { pass: (rules: OpeningRules) => navigation.pass(match, manager, rules), openMatch, goBack };
}

it.each<[string, Page, OpeningRules, object | undefined, number]>([
  ['opens on the way forward', { direction: forwardByRouter }, allowed, { replaceUrl: true }, 0],
  ['stays where the list forbids it', { direction: forwardByRouter }, denied, undefined, 0],
  [
    'opens within the e-sports section, marked so',
    { direction: forwardByRouter, isEsport: true },
    { isAllowed: false, isAllowedForEsport: true },
    { replaceUrl: true, queryParams: { fromEsport: 'true' } },
    0,
  ],
  ['is passed over on the way back', { direction: backByBrowserButton }, allowed, undefined, 1],
  ['is passed over along the breadcrumb', { direction: backByBreadcrumb }, allowed, undefined, 1],
  ['stays on the way back where it never opens by itself', { direction: backByBrowserButton }, denied, undefined, 0],
  [
    'stays below a dialog',
    { direction: forwardByRouter, modal: { segments: [{ path: 'login' }] } },
    allowed,
    undefined,
    0,
  ],
])('a list with a single match %s, once for the page', (_, page, rules, opened, steps) => {
  const { pass, openMatch, goBack } = visit(page);
  pass(rules);
  pass(rules);
  // toEqual ignores properties that are undefined, so a call with queryParams undefined still
  // matches { replaceUrl: true }.
  expect(openMatch.mock.calls).toEqual(opened ? [[match, opened]] : []);
  expect(goBack).toHaveBeenCalledTimes(steps);
});
