import { TestBed } from '@angular/core/testing';
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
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
    matchUpdates = new ReplaySubject(1);
    vi.spyOn(matches, 'getMatchSubject').mockReturnValue(matchUpdates);
    selection = withOdds(2);
    market = new Market({ ...OPEN, id: 70, selections: [selection] });
  });

  function withOdds(decimal: number, fields: Partial<Selection & Rate> = {}): Selection {
    const { isSuspended = false, name = 'Casa', ...marks } = fields;
    return new Selection(700, isSuspended, name, 0, new Rate({ decimal, ...marks }));
  }

  function show(): { state: RateButtonData; shown: Subscription } {
    const view = {} as { state: RateButtonData; shown: Subscription };
    view.shown = service.getRateButtonSubject(match, market, selection).subscribe((state) => (view.state = state));
    return view;
  }

  it('is one for all who show it, and follows the betslip and the odds format', () => {
    const [list, page] = [show(), show()];
    expect(list.state).toMatchObject({ isActive: false, isSuspended: false, rateType: 'decimal', name: 'Casa' });

    list.state.betslipSelection = new BetslipSelection(selection, match, market);
    TestBed.inject(BetslipService).addSelection.next(list.state.betslipSelection);
    TestBed.inject(RateService).type.next('american');
    expect(page.state).toMatchObject({ isActive: true, rateType: 'american' });
    expect(page.state).toBe(list.state);
    expect(page.state.betslipSelection).not.toBeNull();
  });

  it('follows its match, and so does what a press hands to the betslip', () => {
    const { state: first } = show();
    matchUpdates.next(new Match({ ...match, primaryMarkets: [new Market({ ...OPEN, id: 71, selections: [] })] }));
    const view = show();
    expect(view.state).toBe(first);

    const news = withOdds(2.5, { isIncreased: true, name: 'Real Buriti' });
    const primaryMarkets = [new Market({ ...OPEN, id: 70, selections: [news] })];
    matchUpdates.next(new Match({ ...match, isSuspended: true, primaryMarkets }));
    expect(view.state).toMatchObject({ isSuspended: true, isIncreased: true, name: 'Real Buriti' });
    expect([selection.name, selection.rate.decimal]).toEqual(['Real Buriti', 2.5]);
  });

  it('follows its market, whatever the match is', () => {
    const view = show();
    const update = (isSuspended: boolean, news: Selection) =>
      matches.marketUpdater.next({
        action: 'update',
        visibilityChanged: false,
        market: new Market({ ...OPEN, id: 70, isSuspended, selections: [news] }),
      });
    update(true, withOdds(1.8, { isDecreased: true, name: 'Fora' }));
    expect(view.state).toMatchObject({ isSuspended: true, isDecreased: true, rate: { decimal: 1.8 }, name: 'Casa' });
    update(false, withOdds(1.8));
    expect(view.state).toMatchObject({ isSuspended: false, isDecreased: undefined });
    update(false, withOdds(1.8, { isSuspended: true }));
    expect(view.state.isSuspended).toBe(true);
  });

  it('lasts while somebody shows it, leaves nothing behind, and begins anew', () => {
    const [list, page] = [show(), show()];
    list.shown.unsubscribe();
    expect(matchUpdates.observed).toBe(true);
    page.shown.unsubscribe();
    expect([matchUpdates.observed, matches.marketUpdater.observed]).toEqual([false, false]);
    expect(TestBed.inject(RateService).type.observed).toBe(false);

    selection.isSuspended = true;
    const later = show();
    expect(later.state.isSuspended).toBe(true);
    expect(show().state).toBe(later.state);
  });
});
