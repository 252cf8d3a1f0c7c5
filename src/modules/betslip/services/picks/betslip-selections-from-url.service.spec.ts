/*
 * Lets two slow sources compete for the betslip: a link that names a selection and a code that
 * loads stored bets. The tests start them in either order and answer them by hand, then check
 * which selections remain. The repositories are stubs, with the match of the link held back until
 * answerLink, while the code is answered through the HTTP testing backend.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { market, marketNames, match } from '@testing/offer-records';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { NEVER, of, ReplaySubject, Subject } from 'rxjs';
import { AnonymousBetService } from '../../e-betslip/anonymous-bet.service';
import { BetsService } from './bets.service';
import { BetslipSelectionsFromUrlService } from './betslip-selections-from-url.service';

const LINK = '/?addSelection=bc:80-1&forMarketId=bc:80&forMatchId=bc:8';
const STORED = { selection: { id: 'bc:70-1', rate: { decimal: 1.5 } }, market: { id: 'bc:70' }, match: { id: 'bc:7' } };

describe('a link with picks, and a betslip that is loaded by its code', () => {
  // Replays its value, so the answer also reaches a request that subscribes after it was given.
  let linkedMatch$: Subject<readonly MatchApi2[]>;
  let markets: readonly MarketApi2[];

  const openLink = () => TestBed.inject(Router).navigateByUrl(LINK);
  const enterCode = () => TestBed.inject(AnonymousBetService).handleAnonymousBet('123');
  // One value and then completion, as an HTTP request would answer. The timeout lets the promises
  // that wait for it run before the next step.
  const answerLink = async () => {
    linkedMatch$.next([match('bc:8')]);
    linkedMatch$.complete();
    await new Promise((done) => setTimeout(done));
  };
  // Cancelled requests are passed over, since flushing one throws an error.
  const answerCode = () =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith('/cache/123'))
      .filter(({ cancelled }) => !cancelled)
      .forEach((request) => request.flush({ payload: JSON.stringify({ bets: [STORED] }) }));

  beforeEach(() => {
    localStorage.clear();
    linkedMatch$ = new ReplaySubject(1);
    markets = [market('bc:70', 'bc:7'), market('bc:80', 'bc:8')];
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
        { provide: WebsocketRepository, useValue: new FakeOfferSocket() },
        {
          provide: MatchesRepository,
          useValue: {
            // Only the match of the link waits for its answer; any other request gets 'bc:7' at
            // once.
            getMatchesByIds: ([id]: string[]) => (id === 'bc:8' ? linkedMatch$ : of([match('bc:7')])),
            getMatchesStatisticsByMatchesIds: () => of([]),
          },
        },
        {
          provide: MarketsRepository,
          useValue: { getMarketsByIds: () => of(markets), getMarketsDescByIds: () => of([]) },
        },
        { provide: MarketsGlobalRequester, useValue: { getMarket: (id: string) => of(marketNames(id, 'bc:8')) } },
      ],
    });
    // Has to exist before a test navigates to the link.
    TestBed.inject(BetslipSelectionsFromUrlService);
  });

  // In the last two cases the answers come in the same order, code first and link second. Only the
  // order in which the two were started differs, and it alone decides: the later start wins, even
  // when the earlier one is answered last.
  it.each<[string, (() => unknown)[], string[]]>([
    ['the link alone', [openLink, answerLink], ['bc:80-1']],
    ['the betslip after the link', [openLink, enterCode, answerCode, answerLink], ['bc:70-1']],
    ['the link after the betslip', [enterCode, openLink, answerCode, answerLink], ['bc:80-1']],
  ])('leave what came last: %s', async (_, steps, expected) => {
    for (const step of steps) {
      await step();
    }
    expect(TestBed.inject(BetsService).getSelectionsIds()).toEqual(expected);
  });

  it('have the odds of now, when they have changed before the last record came', async () => {
    await openLink();
    // The stub reads this variable at each call, so markets asked for from here on have odds of
    // 1.05. The bet must end with these, although the link was opened before the change.
    markets = [market('bc:80', 'bc:8', [1.05, 9])];
    await answerLink();
    expect(TestBed.inject(BetsService).getAllBets()).toMatchObject([{ selection: { rate: { decimal: 1.05 } } }]);
  });
});
