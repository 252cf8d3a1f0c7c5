/*
 * Checks how copying a placed bet changes the betslip, with the real betslip services and a
 * stubbed offer. Each test calls start first, since it configures the TestBed and resets the list
 * of missing selections. Then the betslip is filled, a placed bet is copied, and the picks are
 * compared as strings of selection id and active flag, in betslip order.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsOfferService } from '@modules/betslip/services/picks/bets-offer.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { MyBet, MyBetItem, MyBetStatus } from '@modules/shared/models/my-bet';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { of } from 'rxjs';
import { CopyBetService } from './copy-bet.service';

const RATE = { decimal: 2, fractional: '1/1', american: '100' };

/**
 * Market and match ids derive from the pick's id: pick('a') has market "ma" and match "ga", so two
 * different picks never share a match.
 */
function pick(id: string, label: MyBetStatus = 'open', isBanker = false): MyBetItem {
  const market = { id: `m${id}`, name: 'Vencedor', isSuspended: false, isVisible: true, matchId: `g${id}` };
  return {
    selection: { id, name: id, isSuspended: false, market },
    match: { id: `g${id}`, name: 'Avaí vs Vitória', date: '', sportsGroups: [], isSuspended: false, isVisible: true },
    rate: RATE,
    status: { label },
    isBanker,
  };
}

/**
 * Each part becomes one combination of the bet, with a stake of 5. The total stake is 10 whatever
 * the number of parts. The cast is needed because the other fields of a MyBet are left out.
 */
function placed(type: MyBet['type'], ...parts: readonly (readonly MyBetItem[])[]): MyBet {
  const stake = { gross: 5, net: 5, tax: 0 };
  const bets = parts.map((betItems) => ({ betItems, stake, totalRate: RATE, possibleWinnings: { min: 1, max: 1 } }));
  return { type, bets, rateType: 'decimal', totalStake: { gross: 10, net: 10, tax: 0 } } as unknown as MyBet;
}

describe('a copied bet', () => {
  /** The offer of now, in which some selections may be missing. */
  let gone: string[];
  const bets = () =>
    TestBed.inject(BetsService)
      .getAllBets()
      .map(({ selection, isActive }) => `${selection.id} ${isActive}`);
  // Works without waiting because the stubbed offer answers synchronously, so count is set before
  // the return.
  const copy = (placedBet: MyBet) => {
    let count: number | undefined;
    TestBed.inject(CopyBetService)
      .copy(placedBet)
      .subscribe((picks) => (count = picks));
    return count;
  };

  // The storage is emptied before the services are created, so that no picks of an earlier test
  // come back.
  function start(api2Enabled = true): void {
    localStorage.clear();
    gone = [];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideSettings({}),
        provideUser(),
        provideEdition({ environment: { api2Enabled } }),
      ],
    });
    // Reads gone at the time of the call, so a test may fill it after start.
    const ask = (asked: readonly BetslipBet[]) =>
      of(asked.filter(({ selection }) => !gone.includes(`${selection.id}`)));
    vi.spyOn(TestBed.inject(BetsOfferService), 'ask').mockImplementation(ask as BetsOfferService['ask']);
  }

  it('takes the place of the active picks, and brings its open ones as active', () => {
    start();
    addBets(bet('x', 2), bet('a', 2, { isActive: false }), bet('y', 2, { isActive: false }));
    // Pick b is lost and drops out, which leaves 2. The active x is cleared, a was there already
    // and turns active in its place, the inactive y stays, and c is appended.
    expect(copy(placed('combi', [pick('a'), pick('b', 'lost'), pick('c')]))).toBe(2);
    expect([bets(), TestBed.inject(TypeService).activeType]).toEqual([['a true', 'y false', 'c true'], BetType.Combi]);
  });

  it('joins the picks of the first-generation betslip', () => {
    start(false);
    addBets(bet('x', 2));
    // Without api2 the active picks are not cleared first, so x remains in front of the two new
    // ones.
    copy(placed('single', [pick('a')], [pick('b')]));
    expect([bets(), TestBed.inject(TypeService).activeType]).toEqual([['x true', 'a true', 'b true'], BetType.Single]);
  });

  it('leaves the betslip alone when nothing of it is on offer any more', () => {
    start();
    addBets(bet('x', 2));
    // Has to follow start, which empties the list. The offer then returns no picks, so copy gives
    // 0 and x is untouched.
    gone = ['a'];
    expect([copy(placed('single', [pick('a')])), bets()]).toEqual([0, ['x true']]);
  });

  it('keeps the bankers and the sizes of a system', () => {
    start();
    const [a, b, c] = [pick('a', 'open', true), pick('b'), pick('c')];
    // The combinations a+b and a+c hold two picks each, hence the single size 2; a is the banker
    // in both.
    copy(placed('system', [a, b], [a, c]));
    const [banker] = TestBed.inject(BetsService).getBankerBets();
    const sizes = TestBed.inject(TypeSystemService).selectSystemCheckboxes$.value;
    expect([banker?.selection.id, sizes.map(({ numberOfWinSelections: size }) => size)]).toEqual(['a', [2]]);
  });
});
