/*
 * Holds the pools as constant data and builds their events with small helpers. Each helper fixes
 * the names of the possible results, and a shared function turns them into selections with ids.
 * The helpers are function declarations, so the list above them can already call them while the
 * module loads. Within each pool, marketsCount, dateFrom and winnings repeat what its events and
 * stakes say, so they have to change together.
 */
import { Jackpot, JackpotMarket, JackpotStatus } from './jackpot';

/** The pools that exist: no server lists them. */
export const fixedJackpots: readonly Jackpot[] = [
  {
    id: '1',
    name: 'Rodada do Planalto',
    status: JackpotStatus.visible,
    sportName: 'football',
    dateFrom: '2036-10-25T18:00:00Z',
    winnings: 50_000,
    marketsCount: 3,
    marketTypeName: 'winner',
    markets: [
      winner('1', '2036-10-25T18:00:00Z', 'Real Planalto', 'Unidos do Cais'),
      winner('2', '2036-10-25T20:30:00Z', 'Porto Areia', 'Atlético Serrano'),
      winner('3', '2036-10-26T16:00:00Z', 'Aurora do Norte', 'Guará do Vale'),
    ],
    stakes: [
      { value: 2, winnings: 10_000 },
      { value: 10, winnings: 50_000 },
    ],
  },
  {
    id: '2',
    name: 'Placar certo',
    status: JackpotStatus.visible,
    sportName: 'football',
    dateFrom: '2036-10-24T20:00:00Z',
    winnings: 20_000,
    marketsCount: 2,
    marketTypeName: 'correct_score',
    markets: [
      correctScore('4', '2036-10-24T20:00:00Z', 'Estrela do Cerrado', 'Marinheiros'),
      correctScore('5', '2036-10-24T22:00:00Z', 'Operários da Baía', 'Real Planalto'),
    ],
    stakes: [{ value: 5, winnings: 20_000 }],
  },
];

function winner(id: string, date: string, home: string, away: string): JackpotMarket {
  return createMarket(id, date, home, away, ['1', 'X', '2']);
}

function correctScore(id: string, date: string, home: string, away: string): JackpotMarket {
  // The array order becomes each selection's order and part of its id, so moving a score changes
  // both.
  return createMarket(id, date, home, away, [
    '1 - 0',
    '2 - 0',
    '2 - 1',
    '0 - 0',
    '1 - 1',
    '2 - 2',
    '0 - 1',
    '0 - 2',
    '1 - 2',
  ]);
}

function createMarket(id: string, date: string, home: string, away: string, names: readonly string[]): JackpotMarket {
  // The id joins event and position: the first result of event '4' is '4:0'. Event ids must differ
  // across all pools to keep these unique.
  return {
    match: { date, participants: { home, away } },
    selections: names.map((name, order) => ({ id: `${id}:${order}`, name, order })),
  };
}
