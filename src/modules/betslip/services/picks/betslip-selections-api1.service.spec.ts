/*
 * Feeds market records through a Subject in place of the socket stream and checks what becomes of
 * a pick in the betslip. The service subscribes in its constructor, so it is created before any
 * update is sent; matchUpdater stays silent here.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { addBets, bet } from '@testing/betslip';
import { Subject } from 'rxjs';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetsService } from './bets.service';
import { BetslipSelectionsApi1Service } from './betslip-selections-api1.service';

describe('Selections of the first generation', () => {
  let betslipMarketUpdater: Subject<object>;

  beforeEach(() => {
    betslipMarketUpdater = new Subject();
    TestBed.configureTestingModule({
      providers: [{ provide: MatchesService, useValue: { matchUpdater: new Subject(), betslipMarketUpdater } }],
    });
    // A Subject repeats nothing to late subscribers, so updates sent before this would be lost.
    TestBed.inject(BetslipSelectionsApi1Service);
  });

  /** What the offer tells of the pick's market; nothing of its odds when there is no rate. */
  const update = ({ market }: BetslipBet, rate?: Rate) =>
    betslipMarketUpdater.next({
      market: {
        ...market,
        selections: [new Selection({ id: 'a', isSuspended: false, name: '', order: 0, rate: rate! })],
      },
    });

  // Without a rate the pick keeps its odds of 2 and counts as suspended; the record with 3 opens
  // it again. The empty name in both records leaves the name 'a' alone.
  it('takes no bets on a selection for as long as the offer lacks its odds', () => {
    const [pick] = addBets(bet('a', 2));
    const states = [undefined, new Rate({ decimal: 3 })].map((rate) => {
      update(pick!, rate);
      return [pick!.isSuspendedOrNotVisible, pick!.selection.name, pick!.selection.rate.decimal];
    });
    expect(states).toEqual([
      [true, 'a', 2],
      [false, 'a', 3],
    ]);
  });

  // Three records come in, 5, 1.5 and 1.5, yet 1.5 is shown once: the repetition changes nothing
  // that is worth announcing.
  it('are shown with other odds at once, as a press places them with the odds of now', () => {
    const [pick] = addBets(bet('a', 5));
    const shown: number[] = [];
    TestBed.inject(BetsService).betsChanged.subscribe(({ bets }) => shown.push(bets[0]!.selection.rate.decimal));
    [5, 1.5, 1.5].forEach((decimal) => update(pick!, new Rate({ decimal })));
    expect(shown).toEqual([5, 1.5]);
    // Told of once more, the odds are still marked.
    expect(pick!.selection.rate.isDecreased).toBe(true);
  });
});
