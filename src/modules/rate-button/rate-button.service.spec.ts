/*
 * Follows one selection, 700 in market 70 of match 7, and feeds the service news from the match
 * subject, the market updater, a loaded match and the socket. show() subscribes as a button would
 * and keeps the newest state. The helpers build new records with the same ids, so the service
 * takes them for the same offer. News arrives synchronously, so the state can be read right after
 * it is told.
 */
import { TestBed } from '@angular/core/testing';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { ReplaySubject, Subscription } from 'rxjs';
import { RateButtonData } from './rate-button-data';
import { RateButtonService } from './rate-button.service';

const OPEN = { isSuspended: false, isVisible: true };

describe('the state of a selection', () => {
  let service: RateButtonService;
  let matches: MatchesService;
  let matchUpdates: ReplaySubject<Match>;
  let market: Market;
  let selection: Selection;
  const match = new Match({ ...OPEN, id: 7, sportsGroups: [], participants: { home: 'Avaí', away: 'Vitória' } });

  beforeEach(() => {
    service = TestBed.inject(RateButtonService);
    matches = TestBed.inject(MatchesService);
    // Replays the last match to a late subscriber, so a test can tell one before the button is
    // shown. Until then it is silent, and the list's records count.
    matchUpdates = new ReplaySubject(1);
    vi.spyOn(matches, 'getMatchSubject').mockReturnValue(matchUpdates);
    selection = withOdds(2);
    market = new Market({ ...OPEN, id: 70, selections: [selection] });
  });

  function withOdds(decimal: number, fields: Partial<Selection & Rate> = {}): Selection {
    const { isSuspended = false, name = 'Casa', ...marks } = fields;
    return new Selection({ id: 700, isSuspended, name, order: 0, rate: new Rate({ decimal, ...marks }) });
  }

  function withMarket(fields: Partial<Market>): Match {
    return new Match({ ...match, primaryMarkets: [new Market({ ...market, ...fields })] });
  }

  // Read the state through the returned view: each emission sets it there, and a copy taken early
  // may be outdated.
  function show(): { state: RateButtonData; shown: Subscription } {
    const view = {} as { state: RateButtonData; shown: Subscription };
    view.shown = service.getRateButtonSubject(match, market, selection).subscribe((state) => (view.state = state));
    return view;
  }

  // Built from the market as first listed, so each piece of news drops what the one before
  // changed: an empty one opens the market again.
  function tellMarket(news: Partial<Market>): void {
    matches.marketUpdater.next({
      action: 'update',
      visibilityChanged: false,
      market: new Market({ ...market, ...news }),
    });
  }

  it('is one for all who show it, and follows the betslip and the odds format', () => {
    const [list, page] = [show(), show()];
    expect(list.state).toMatchObject({ isActive: false, isSuspended: false, rateType: 'decimal', name: 'Casa' });

    TestBed.inject(BetslipService).addSelection.next(list.state.betslipSelection!);
    TestBed.inject(RateService).type.next('american');
    expect(page.state).toMatchObject({ isActive: true, rateType: 'american' });
    // Both share one stream, so they get the very same record, not merely an equal one.
    expect(page.state).toBe(list.state);
  });

  it('hands to the betslip what the button shows: the line and the odds of now', () => {
    matchUpdates.next(withMarket({ line: 3.5, selections: [withOdds(2.5, { name: 'Mais de 3.5' })] }));
    const view = show();
    const shown = () => {
      const { name, rate, isIncreased, isDecreased, betslipSelection } = view.state;
      expect(betslipSelection!.selection).toMatchObject({ id: 700, name, rate });
      // A rise is looked at first, so 'down' also proves that the mark of an earlier rise is gone.
      return [name, betslipSelection!.market.line, rate.decimal, isIncreased || (isDecreased ? 'down' : '')];
    };
    // The list said 2, the replayed match 2.5. The service skips the list's record then, so no
    // rise is marked.
    expect(shown(), 'what was told before is no change').toEqual(['Mais de 3.5', 3.5, 2.5, '']);

    matchUpdates.next(withMarket({ line: 4.5, selections: [withOdds(2.8, { name: 'Mais de 4.5' })] }));
    expect(shown()).toEqual(['Mais de 4.5', 4.5, 2.8, true]);
    tellMarket({ line: 4.5, selections: [withOdds(2.7, { name: 'Mais de 4.5' })] });
    expect(shown(), 'the last change counts').toEqual(['Mais de 4.5', 4.5, 2.7, 'down']);
    // A loaded match is searched in its markets, not in primaryMarkets.
    const { primaryMarkets: markets } = withMarket({ line: 5.5, selections: [withOdds(2.9, { name: 'Mais de 5.5' })] });
    matches.loadedMatch$.next(new Match({ ...match, markets }));
    expect(shown(), 'a new answer').toEqual(['Mais de 5.5', 5.5, 2.9, true]);
  });

  it('is closed while the selection, its market or its match is', () => {
    const view = show();
    const closedBy = (change: () => void) => {
      change();
      return view.state.isSuspended;
    };
    expect(closedBy(() => tellMarket({ isSuspended: true }))).toBe(true);
    expect(closedBy(() => tellMarket({ selections: [withOdds(2, { isSuspended: true })] }))).toBe(true);
    expect(closedBy(() => tellMarket({ selections: [] }))).toBe(true);
    expect(closedBy(() => tellMarket({ selections: [{ ...selection, rate: undefined! }] }))).toBe(true);
    expect(view.state.isClosed).toBe(false);
    expect(closedBy(() => tellMarket({ selections: [{ ...selection, isSuspended: true, status: 'closed' }] }))).toBe(
      true,
    );
    expect(view.state.isClosed).toBe(true);
    expect(closedBy(() => tellMarket({}))).toBe(false);
    expect(closedBy(() => matchUpdates.next(new Match({ ...match, isSuspended: true })))).toBe(true);
    // News of the market keeps the match as last told, which is still suspended.
    expect(closedBy(() => tellMarket({}))).toBe(true);
    // From the socket only the match's state flags are taken over; the market known before stays.
    const told = { ...match, isSuspended: false, channel: 'matches_5' };
    expect(closedBy(() => matches.wsService.matchTold.next(told))).toBe(false);
  });

  it('lasts while somebody shows it, leaves nothing behind, and begins anew', async () => {
    const [list, page] = [show(), show()];
    list.shown.unsubscribe();
    expect(matchUpdates.observed).toBe(true);
    page.shown.unsubscribe();
    // The stream is let go by a timer of 0 ms after its last subscriber, so the release has to be
    // awaited.
    await vi.waitFor(() => expect(matchUpdates.observed).toBe(false));
    expect(TestBed.inject(RateService).type.observed).toBe(false);

    // A stream that had been kept would replay the open state; a new one reads the changed record.
    selection.isSuspended = true;
    const later = show();
    expect(later.state.isSuspended).toBe(true);
    expect(show().state).toBe(later.state);
  });
});
