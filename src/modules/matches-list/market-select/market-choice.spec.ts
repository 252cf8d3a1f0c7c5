import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { provideRouterState } from '@store/router-state.providers';
import { MarketChoice } from './market-choice';
import { MarketSelectService } from './market-select.service';

const NAMES: Readonly<Record<number, string>> = { 1: 'Resultado final', 3: 'Total de gols', 7: 'Handicap' };

/**
 * A null column stands for a market that has no primary column; it becomes neither an option nor a
 * part of the key.
 */
function matchWith(id: number, ...columns: (number | null)[]): Match {
  return new Match({ id, primaryMarkets: columns.map((primaryColumn) => new Market({ primaryColumn })) });
}

describe('the market that a list shows', () => {
  beforeEach(() => {
    // The choice outlives a test in localStorage, and a leftover one would win over the first
    // option of the next list.
    localStorage.clear();
    const types = Object.entries(NAMES).map(([id, name]) => [Number(id), new PrimaryMarketType({ name })] as const);
    TestBed.configureTestingModule({
      providers: [
        provideRouterState(),
        { provide: ModalOutletService, useValue: { open: () => Promise.resolve(true) } },
        { provide: PrimaryMarketTypesService, useValue: { types: signal(new Map(types)) } },
      ],
    });
  });

  function show(matches: readonly Match[]) {
    const list = signal(matches);
    const choice = TestBed.runInInjectionContext(() => new MarketChoice(list));
    const shown = () => {
      // Runs the effect of MarketChoice, which writes the shown column to the store; without it
      // stored() would lag behind.
      TestBed.tick();
      return choice.selected()?.name;
    };
    return { list, choice, shown };
  }

  const stored = (): unknown => JSON.parse(localStorage.getItem('market-selections') ?? '{}');

  it('is the first one, and then the one that was chosen in any list with the same columns', () => {
    const matches = [matchWith(1, 1, null), matchWith(2, 3, 1), matchWith(3, 7)];
    const [home, live] = [show(matches), show([matchWith(9, 1, 3, 7)])];
    expect([home.shown(), live.shown()]).toEqual(['Resultado final', 'Resultado final']);
    // The first match gives 1, the second adds 3 and the third 7; the repeated 1 keeps its first
    // place.
    expect(stored()).toEqual({ 'mmarket-select/0_1_3_7': '1' });

    TestBed.inject(MarketSelectService).choose('mmarket-select/0_1_3_7', 7);
    expect([home.shown(), live.shown(), show(matches).shown()]).toEqual(['Handicap', 'Handicap', 'Handicap']);
    expect(stored()).toEqual({ 'mmarket-select/0_1_3_7': '7' });
    // Columns 3 and 1 make the key 0_3_1, for which nothing is kept, so the first option wins.
    expect(show([matchWith(1, 3, 1)]).shown(), 'in another order').toBe('Total de gols');
  });

  it('stays while matches come and go in the list, and belongs to the next list no more', () => {
    const { list, shown } = show([matchWith(1, 1, 3), matchWith(2, 1, 3)]);
    shown();
    TestBed.inject(MarketSelectService).choose('mmarket-select/0_1_3', 3);
    expect(shown()).toBe('Total de gols');
    // The key turns from 0_1_3 into 0_7_1_3, but match 2 is still there and column 3 still
    // offered, so the new key's first column, 7, doesn't take over.
    list.set([matchWith(4, 7, 1), matchWith(2, 1, 3)]);
    expect(shown()).toBe('Total de gols');
    // Match 4 stays, yet column 3 is gone and nothing is kept for 0_7_1, which leaves its first
    // column.
    list.set([matchWith(4, 7, 1)]);
    expect(shown(), 'a market that nobody has').toBe('Handicap');
    // No match is shared with the list before, so column 7 isn't carried over although it is
    // offered.
    list.set([matchWith(5, 1, 7)]);
    expect(shown()).toBe('Resultado final');
  });

  it('is the one chosen in a sheet, also when other matches have come into the list meanwhile', () => {
    const { list, choice, shown } = show([matchWith(1, 1, 3), matchWith(2, 7)]);
    shown();
    choice.openModal();
    list.set([matchWith(1, 1, 3)]);
    shown();
    const sheet = TestBed.inject(MarketSelectService).currentParams()!;
    // The sheet still lists 7 from when it was opened, but the choice is checked against the
    // present options and ignored.
    sheet.choose(7);
    expect(shown(), 'a market that nobody has any more').toBe('Resultado final');
    sheet.choose(3);
    expect(shown()).toBe('Total de gols');
  });

  it('is none without markets, and nothing is kept', () => {
    expect(show([matchWith(1)]).shown()).toBeUndefined();
    expect(stored()).toEqual({});
  });
});
