/*
 * Drives the component by hand: a stub of the selectors returns one Subject, so the test decides
 * when a result arrives. textWith sets the match, runs change detection and returns the text with
 * its white space collapsed.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { match, statistics } from '@testing/offer-records';
import { Subject } from 'rxjs';
import { TvInformationBarItemV2Component } from './tv-information-bar-item-v2.component';

it('shows a match with its result, and nothing before there is one or while the match is hidden', () => {
  const stats$ = new Subject<MatchStatsApi2>();
  const selectors = { getMatchStatsSocket: () => stats$ };
  TestBed.configureTestingModule({ providers: [{ provide: MatchesDataSelectors, useValue: selectors }] });
  const item = TestBed.createComponent(TvInformationBarItemV2Component);
  const textWith = (shown: ReturnType<typeof match>) => {
    item.componentRef.setInput('match', shown);
    item.detectChanges();
    return (item.nativeElement as HTMLElement).textContent!.replace(/\s+/g, ' ').trim();
  };
  expect(textWith(match('a'))).toBe('');
  // A Subject does not repeat values for late subscribers, so the first textWith call must come
  // before this one to open the subscription.
  stats$.next(statistics('a', { total_score: { home: 2, away: 1 } }));
  expect(textWith(match('a'))).toBe('2:1 Casa a vs Fora a');
  // The signal still holds 2:1 here; the closed state alone empties the text.
  expect(textWith(match('a', { state: { status: 'closed' } }))).toBe('');
});
