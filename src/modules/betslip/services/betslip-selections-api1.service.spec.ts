/*
 * Checks how a bet in the betslip follows market updates, first without odds and then with them.
 * Updates are pushed through a subject in place of the real offer, and the same bet object is read
 * after each.
 */
import { TestBed } from '@angular/core/testing';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { Subject } from 'rxjs';
import { addBets, bet } from '../../../testing/betslip';
import { BetslipSelectionsApi1Service } from './betslip-selections-api1.service';

it('takes no bets on a selection for as long as the offer lacks its odds', () => {
  const betslipMarketUpdater = new Subject<object>();
  TestBed.configureTestingModule({
    providers: [{ provide: MatchesService, useValue: { matchUpdater: new Subject(), betslipMarketUpdater } }],
  });
  // Created before the first update, since a plain `Subject` doesn't replay what it sent earlier.
  TestBed.inject(BetslipSelectionsApi1Service);
  const [pick] = addBets(bet('a', 2));
  const states = [undefined, new Rate({ decimal: 3 })].map((rate) => {
    const selection = new Selection('a', false, '', 0, rate!);
    betslipMarketUpdater.next({ market: { ...pick!.market, selections: [selection] } });
    // Copied at once, because the next update changes the same bet.
    return [pick!.isSuspendedOrNotVisible, pick!.selection.name, pick!.selection.rate.decimal];
  });
  // Without odds the bet is blocked but keeps its 2; odds of 3 replace them and lift the block.
  expect(states).toEqual([
    [true, 'a', 2],
    [false, 'a', 3],
  ]);
});
