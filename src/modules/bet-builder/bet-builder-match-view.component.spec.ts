/*
 * Tests what the page does with a combination that the bet builder reports as ready: it fetches
 * the market and puts it into the betslip, or tells the user that this failed. The repositories
 * answer at once, so the only delay is the page's own, which fake timers control. `open` creates
 * the page and `build` sends it the message.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { market, match, statistics } from '@testing/offer-records';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { BetBuilderMatchViewComponent } from './bet-builder-match-view.component';

describe('a combination', () => {
  const params$ = new BehaviorSubject({ id: 'sc:1' });
  const getMarketById = vi.fn((id: string) => of(market(id, 'sc:1', [4])));
  const toggleSelectionFromApi2 = vi.fn();

  // The clock has to be replaced before the page starts a timer; a timer on the real clock would
  // not follow `advanceTimersByTime`.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function open(): BetBuilderMatchViewComponent {
    const matches = {
      getMatchById: (id: string) => of(match(id)),
      getMatchStatistics: (id: string) => of(statistics(id)),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: { params: params$ } },
        { provide: MatchesRepository, useValue: matches },
        { provide: MarketsRepository, useValue: { getMarketById } },
        { provide: BetslipSelectionsApi2Service, useValue: { toggleSelectionFromApi2 } },
        { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
        { provide: SettingsService, useValue: { getBetbuilderIframeSrc: () => NEVER } },
        { provide: PlayerBetsService, useValue: { isMatchPlayerBetsActive$: NEVER } },
      ],
    });
    // With no template and no imports, no child component is created, and only the logic of the
    // class runs.
    TestBed.overrideComponent(BetBuilderMatchViewComponent, { set: { template: '', imports: [] } });
    return TestBed.createComponent(BetBuilderMatchViewComponent).componentInstance;
  }

  // Bracket access reaches a member that TypeScript would refuse after a dot. Identifier 55 is
  // expected to come back as market `sc:55`.
  const build = (page: BetBuilderMatchViewComponent) =>
    page['messageFromBetbuilder']({ command: 'addToBetslip', betBuilderData: { Identifier: 55 } });

  it('belongs to the match that it was built for, also when the user has gone on to the next one', () => {
    const page = open();
    build(page);
    // The match changes after the message but before the second has passed, so a page that read
    // its current match only at the end would pair the market with `sc:2`.
    params$.next({ id: 'sc:2' });
    vi.advanceTimersByTime(1000);
    expect(toggleSelectionFromApi2).toHaveBeenCalledTimes(1);
    // The outer array is the list of arguments, here a single one. Fields that are not named in it
    // may have any value.
    expect(toggleSelectionFromApi2.mock.lastCall).toMatchObject([
      { market: { id: 'sc:55' }, match: { id: 'sc:1' }, matchStats: { matchId: 'sc:1' } },
    ]);
  });

  // The second value says whether the failure is shown: an open market raises no notice, a
  // suspended or closed one does.
  it.each([
    ['open', false],
    ['suspended', true],
    ['closed', true],
  ])('that is %s: the user is told that it is not in the betslip: %s', (status, isTold) => {
    // Replaces the answer for the next request only, so it has to be set before `build`; later
    // requests get the usual market again.
    getMarketById.mockReturnValueOnce(of(market('sc:55', 'sc:1', [4], { state: { status } })));
    const page = open();
    build(page);
    vi.advanceTimersByTime(1000);
    expect(page['failedToFetchMarket']()).toBe(isTold);
  });
});
