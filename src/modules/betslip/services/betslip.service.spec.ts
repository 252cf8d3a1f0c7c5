import { TestBed } from '@angular/core/testing';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { BetslipSelection } from '../classes/betslip-selection';
import { BetsService } from './bets.service';
import { BetslipService } from './betslip.service';

const match = new Match({
  id: 7,
  isVisible: true,
  isSuspended: false,
  sportsGroups: [],
  participants: { home: 'Avaí', away: 'Vitória' },
});
const market = new Market({ id: 70, isVisible: true, isSuspended: false });

function pick(id: number, isSuspended = false): BetslipSelection {
  return new BetslipSelection(new Selection(id, isSuspended, 'Casa', 0, new Rate({ decimal: 2 })), match, market);
}

describe('BetslipService', () => {
  it('takes a selection in, out when it comes again, and never a suspended one', () => {
    const betslip = TestBed.inject(BetslipService);
    const removed: unknown[] = [];
    TestBed.inject(BetsService).removeBetMiniInfo$.subscribe((info) => removed.push(info));
    const counts: number[] = [];
    betslip.changeSelection.subscribe((ids) => counts.push(Object.keys(ids ?? {}).length));

    for (const selection of [pick(1), pick(2), pick(3, true), pick(1)]) {
      betslip.addSelection.next(selection);
    }
    expect(betslip.getBets().map(({ selection }) => selection.id)).toEqual([2]);
    expect(removed).toEqual([{ matchId: 7, marketId: 70, selectionId: 1 }]);
    expect(counts).toEqual([0, 1, 2, 1]);
  });
});
