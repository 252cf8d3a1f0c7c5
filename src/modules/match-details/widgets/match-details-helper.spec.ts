/*
 * Sends successive records of one match through getTvStream and collects the provider of each
 * stream record that comes out. The fake repository answers with what `answer` holds at the moment
 * of the request, so a changed `answer` shows only where a new request is made.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { match } from '@testing/offer-records';
import { provideUser, TestUser } from '@testing/test-user';
import { of, Subject } from 'rxjs';
import { MatchDetailsHelper } from './match-details-helper';

it('finds the stream of a match that had none before it began, and keeps it when the match is over', () => {
  let answer = new MatchTvStreamApi2();
  TestBed.configureTestingModule({
    providers: [
      MatchDetailsHelper,
      provideUser(new TestUser().become({ country_ip: 'BR' })),
      { provide: MatchesDataSelectors, useValue: {} },
      { provide: MatchesRepository, useValue: { getMatchTvStream: () => of(answer) } },
    ],
  });
  const records$ = new Subject<MatchApi2>();
  const providers: unknown[] = [];
  TestBed.inject(MatchDetailsHelper)
    .getTvStream(records$)
    .subscribe(({ provider }) => providers.push(provider));
  const coming = { is_live: false, is_pre: true };
  records$.next(match('bc:1', { state: coming }));
  answer = new MatchTvStreamApi2('br');
  // Only the number of markets differs, so no request may follow; one would put 'br' into the list
  // twice.
  records$.next(match('bc:1', { state: { ...coming, markets_count: 9 } }));
  records$.next(match('bc:1'));
  answer = new MatchTvStreamApi2();
  // A request at this point would get the empty answer and add a third entry, undefined.
  records$.next(match('bc:1', { state: { is_live: false, status: 'closed' } }));
  expect(providers).toEqual([undefined, 'br']);
});
