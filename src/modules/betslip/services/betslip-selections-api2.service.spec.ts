import { TestBed } from '@angular/core/testing';
import { MarketsGlobalRequester } from '@modules/matches-container/engine/markets-global-requester.service';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { Observable, of, Subject } from 'rxjs';
import { market, marketNames, match, statistics } from '../../../testing/offer-records';
import { BetsService } from './bets.service';
import { BetslipSelectionsApi2Service } from './betslip-selections-api2.service';

describe('BetslipSelectionsApi2Service', () => {
  const play = match('bc:7', { info: 'Neutro' });
  const result = market('bc:70', 'bc:7', [1.5, 3]);
  const names = marketNames('bc:70', 'bc:7', [1.5, 3]);
  // Read anew at each request, so a test can replace it after the service has been created.
  let getMarket: () => Observable<MarketWithNamesApi2>;
  let service: BetslipSelectionsApi2Service;

  // The odds of 1.6 differ on purpose from the market's 1.5 and 3, which shows whose odds end up
  // in the bet.
  const toggle = (index: number, marketSocket = result) =>
    service.toggleSelectionFromApi2({
      selection: result.selections[index]!,
      rate: { decimal: 1.6, fractional: '3/5', american: '-167' },
      market: result,
      match: play,
      matchSocket: play,
      marketSocket,
      matchStats: statistics('bc:7', { info: '2º tempo', total_score: { home: 2, away: 1 } }),
    });

  beforeEach(() => {
    getMarket = () => of(names);
    TestBed.configureTestingModule({
      providers: [{ provide: MarketsGlobalRequester, useValue: { getMarket: () => getMarket() } }],
    });
    service = TestBed.inject(BetslipSelectionsApi2Service);
  });

  it('puts a selection into the betslip with its names and the odds that the user has seen', async () => {
    await toggle(1);
    // The stored info joins the statistics' "2º tempo" with the match's "Neutro".
    expect(TestBed.inject(BetsService).getAllBets()).toMatchObject([
      {
        isApi2: true,
        selection: { id: 'bc:70-2', name: 'Escolha bc:70-2', rate: { decimal: 1.6, fractional: '3/5' } },
        market: { id: 'bc:70', name: 'Mercado bc:70', isSuspended: false, isVisible: true },
        match: { id: 'bc:7', isLive: true, stats: { info: '2º tempo Neutro', score: { home: 2, away: 1 } } },
      },
    ]);
  });

  it('takes a selection once that was pressed again while its names were on their way', async () => {
    const names$ = new Subject<MarketWithNamesApi2>();
    getMarket = () => names$;
    // Both presses run up to their request before the names are sent; a later subscriber would
    // miss them. The first then finds the second in its place and gives up. If both went through,
    // the second would take the selection out again.
    const presses = [toggle(1), toggle(1)];
    names$.next(names);
    await Promise.all(presses);
    expect(TestBed.inject(BetsService).getAllBets()).toHaveLength(1);
  });

  it('tells which selections the betslip holds, when the set changes', async () => {
    const sets: (readonly string[])[] = [];
    service.getActiveSelections().subscribe((ids) => sets.push(ids));
    await toggle(0);
    await toggle(1);
    // The second press on the first selection takes it out. Each press is awaited, as another on
    // the same selection would replace one still waiting.
    await toggle(0);
    // With the market suspended the selection isn't taken in, so five possible sets stay at four.
    await toggle(0, market('bc:70', 'bc:7', [], { state: { status: 'suspended' } }));
    expect(sets).toEqual([[], ['bc:70-1'], ['bc:70-1', 'bc:70-2'], ['bc:70-2']]);
  });
});
