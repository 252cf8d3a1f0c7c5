/*
 * Draws a group with its real rows and reads the market names of heading and rows together, in
 * document order. The service of market types is replaced by a signal with four types, two of
 * which read the same.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { TvMarketSelectionsComponent } from './tv-market-selections.component';
import { TvMatchesGroupComponent } from './tv-matches-group.component';

/**
 * Used for 51 and 71: `findSharedColumns` compares types without their ids, so equal names and
 * columns make one caption of both.
 */
const RESULT = { name: 'Resultado final', columns: ['1', 'X', '2'] };
const TYPES = [
  { id: 51, ...RESULT },
  { id: 52, name: 'Ambas marcam', columns: ['Sim', 'Não'] },
  { id: 71, ...RESULT },
  { id: 72, name: 'Vencedor', columns: ['1', '', '2'] },
];

function market(primaryColumn: number, count: number): Market {
  return new Market({ primaryColumn, selections: Array.from({ length: count }, (_, id) => ({ id }) as Selection) });
}

/**
 * The column ids follow from the sport: sport 5 has 51 and 52, sport 7 has 71 and 72. The market
 * with three selections fills the first place of a row, the one with two and no line the second.
 */
function match(sportId: number): Match {
  return new Match({
    id: sportId,
    sportsGroups: [new SportsGroup({ id: sportId, name: 'Esporte' })],
    participants: { home: 'Casa', away: 'Fora' },
    primaryMarkets: [market(sportId * 10 + 1, 3), market(sportId * 10 + 2, 2)],
  });
}

it('names every market once: above the rows where all have it, else in the row', () => {
  const types = signal(new Map(TYPES.map((type) => [type.id, new PrimaryMarketType(type)])));
  TestBed.configureTestingModule({ providers: [{ provide: PrimaryMarketTypesService, useValue: { types } }] });
  // The odds play no part here, so their component draws nothing.
  TestBed.overrideTemplate(TvMarketSelectionsComponent, '');
  const group = TestBed.createComponent(TvMatchesGroupComponent);
  const element = group.nativeElement as HTMLElement;
  const names = (matches: readonly Match[]) => {
    group.componentRef.setInput('matches', matches);
    TestBed.tick();
    group.detectChanges();
    return [...element.querySelectorAll('.sports, .market')].map((name) => name.textContent.trim());
  };
  // With two sports each row chooses its markets. The first place reads the same in both and is
  // named above; 52 and 72 differ, so each row names its own.
  expect(names([match(5), match(7)])).toEqual(['Resultado final', 'Ambas marcam', 'Vencedor']);
  // One sport fixes the columns for its rows, so both names stand in the heading and the row adds
  // none.
  expect(names([match(5)])).toEqual(['Resultado final', 'Ambas marcam']);
});
