/*
 * Describes what can be bet on in each sport as plain lists of market kinds, with no odds or match
 * state in them. Each entry comes from a builder of market-kind, which takes a tuple of local
 * name, English name, group and subject, then any lines and options. The subject decides which
 * pairs of numbers the rules are tested on, so it has to suit the rule: a total needs the sum of
 * the pair, a handicap the difference. `sets` is a function because its lines and scores depend on
 * the sets to win.
 */
import {
  ColumnKind,
  MarketKind,
  doubleChance,
  exactScore,
  exactTotal,
  handicap,
  handicapResult,
  oddOrEven,
  result,
  total,
  winner,
  yesNo,
} from './market-kind';

/** The markets of each sport: what a small match has stands first. */

const resultColumn: ColumnKind = { name: 'Resultado final', captions: ['1', 'X', '2'] };
/**
 * Three captions for the two selections of `winner`, so a selection's index is not that of its
 * caption: away is selection 1, but '2' stands at index 2.
 */
const winnerColumn: ColumnKind = { name: 'Vencedor', captions: ['1', '', '2'] };
/**
 * `sets` and `maps` spread this into a copy with another name; changing the captions here changes
 * theirs too.
 */
const handicapColumn: ColumnKind = { name: 'Handicap', captions: ['', '1', '2'] };

/**
 * 'Mais' comes before 'Menos' because `total` builds its selections in that order.
 */
const totalColumn = (name: string): ColumnKind => ({ name, captions: ['', 'Mais', 'Menos'] });

/**
 * Counts through a square grid, home score first. For 4 there are 25 pairs: index 7 gives floor(7
 * / 5) = 1 and 7 % 5 = 2, so [1, 2].
 */
const scoresUpTo = (most: number): [number, number][] =>
  Array.from({ length: (most + 1) ** 2 }, (_, index) => [Math.floor(index / (most + 1)), index % (most + 1)]);

/**
 * Lines in halves leave no draw between the two selections of a total or handicap;
 * `handicapResult` takes whole lines because it offers the draw itself. `scoresUpTo(4)` and
 * 'Outro' make 26 selections, and 5:0 falls to 'Outro'. The totals of one side pass their own
 * measure, which replaces the sum of both sides in the rule and in the even line.
 */
export const football: readonly MarketKind[] = [
  result(['Resultado final', 'Match result', 'main', 'score'], { column: resultColumn }),
  total(
    ['Total de gols', 'Total goals', 'goals', 'score'],
    { fixed: [0.5, 1.5, 2.5, 3.5, 4.5, 5.5, 6.5] },
    { column: totalColumn('Total de gols') },
  ),
  yesNo(['Ambas as equipes marcam', 'Both teams to score', 'goals', 'score'], (home, away) => home > 0 && away > 0, {
    column: { name: 'Ambas marcam', captions: ['Sim', 'Não'] },
  }),
  doubleChance(['Dupla chance', 'Double chance', 'main', 'score'], {
    column: { name: 'Dupla chance', captions: ['1X', '12', 'X2'] },
  }),
  handicap(
    ['Handicap', 'Handicap', 'handicap', 'score'],
    { fixed: [-2.5, -1.5, -0.5, 0.5, 1.5, 2.5] },
    { column: handicapColumn },
  ),
  result(['Resultado do 1 tempo', 'First half result', 'periods', 'firstPeriod'], {
    column: { name: 'Resultado do 1 tempo', captions: ['1', 'X', '2'] },
  }),
  result(['Próximo gol', 'Next goal', 'goals', 'nextGoal'], { isLiveOnly: true }, 'Sem gol'),
  winner(['Empate anula a aposta', 'Draw no bet', 'main', 'score']),
  exactScore(['Resultado exato', 'Correct score', 'main', 'score'], scoresUpTo(4), 'Outro'),
  total(['Total de escanteios', 'Total corners', 'corners', 'corners'], { fixed: [7.5, 8.5, 9.5, 10.5, 11.5] }),
  exactTotal(['Número exato de gols', 'Exact goals', 'goals', 'score'], 6),
  total(['Total de gols do 1 tempo', 'First half total goals', 'periods', 'firstPeriod'], { fixed: [0.5, 1.5, 2.5] }),
  oddOrEven(['Gols: ímpar ou par', 'Odd or even goals', 'goals', 'score']),
  result(['Mais escanteios', 'Most corners', 'corners', 'corners']),
  total(
    [({ home }) => `Gols: ${home}`, 'Home total goals', 'goals', 'score'],
    { fixed: [0.5, 1.5, 2.5] },
    {},
    (home) => home,
  ),
  total(
    [({ away }) => `Gols: ${away}`, 'Away total goals', 'goals', 'score'],
    { fixed: [0.5, 1.5, 2.5] },
    {},
    (_, away) => away,
  ),
  handicapResult(['Handicap com empate', 'Handicap result', 'handicap', 'score'], { fixed: [-2, -1, 1, 2] }),
];

/**
 * The first two markets read different subjects: `result` tests 'score', where a draw has its own
 * selection, and `winner` tests 'winner'. One match can therefore pay the draw in the first and a
 * side in the second.
 */
export const iceHockey: readonly MarketKind[] = [
  result(['Resultado final', 'Match result', 'main', 'score'], { column: resultColumn }),
  winner(['Vencedor (com prorrogação)', 'Winner', 'main', 'winner'], { column: winnerColumn }),
  total(
    ['Total de gols', 'Total goals', 'goals', 'score'],
    { fixed: [3.5, 4.5, 5.5, 6.5, 7.5] },
    { column: totalColumn('Total de gols') },
  ),
  handicap(
    ['Handicap', 'Handicap', 'handicap', 'score'],
    { fixed: [-2.5, -1.5, 1.5, 2.5] },
    { column: handicapColumn },
  ),
  doubleChance(['Dupla chance', 'Double chance', 'main', 'score']),
  yesNo(['Ambas as equipes marcam', 'Both teams to score', 'goals', 'score'], (home, away) => home > 0 && away > 0),
  result(['Resultado do 1 período', 'First period result', 'periods', 'firstPeriod']),
  result(['Próximo gol', 'Next goal', 'goals', 'nextGoal'], { isLiveOnly: true }, 'Sem gol'),
  total(['Total de gols do 1 período', 'First period total goals', 'periods', 'firstPeriod'], {
    fixed: [0.5, 1.5, 2.5],
  }),
  oddOrEven(['Gols: ímpar ou par', 'Odd or even goals', 'goals', 'score']),
];

/** Basketball, American and Australian football: overtime decides. */
export const points: readonly MarketKind[] = [
  winner(['Vencedor', 'Winner', 'main', 'margin'], { column: winnerColumn }),
  handicap(['Handicap', 'Handicap', 'handicap', 'margin'], { step: 2 }, { column: handicapColumn }),
  total(
    ['Total de pontos', 'Total points', 'points', 'total'],
    { step: 3 },
    { column: totalColumn('Total de pontos') },
  ),
  oddOrEven(['Pontos: ímpar ou par', 'Odd or even points', 'points', 'total']),
];

/**
 * Result, handicap and double chance depend only on home minus away, so 'margin' is enough for
 * them; the total and odd or even depend only on the sum and read 'total'. Swapping the two
 * subjects would break the rules. The lines have a step, so new ones can open as the expected
 * result moves.
 */
export const handball: readonly MarketKind[] = [
  result(['Resultado final', 'Match result', 'main', 'margin'], { column: resultColumn }),
  total(['Total de gols', 'Total goals', 'goals', 'total'], { step: 2 }, { column: totalColumn('Total de gols') }),
  handicap(['Handicap', 'Handicap', 'handicap', 'margin'], { step: 1 }, { column: handicapColumn }),
  doubleChance(['Dupla chance', 'Double chance', 'main', 'margin']),
  oddOrEven(['Gols: ímpar ou par', 'Odd or even goals', 'goals', 'total']),
];

/**
 * The lines are fixed, so `MatchMarkets.openNewLines` adds none when the expected total leaves the
 * range from 6.5 to 10.5. With 9 runs, 'Mais' wins on 6.5, 7.5 and 8.5, and 'Menos' on 9.5 and
 * 10.5.
 */
export const baseball: readonly MarketKind[] = [
  winner(['Vencedor', 'Winner', 'main', 'winner'], { column: winnerColumn }),
  total(
    ['Total de corridas', 'Total runs', 'points', 'score'],
    { fixed: [6.5, 7.5, 8.5, 9.5, 10.5] },
    { column: totalColumn('Total de corridas') },
  ),
  handicap(
    ['Handicap', 'Handicap', 'handicap', 'score'],
    { fixed: [-2.5, -1.5, 1.5, 2.5] },
    { column: handicapColumn },
  ),
  oddOrEven(['Corridas: ímpar ou par', 'Odd or even runs', 'points', 'score']),
];

/**
 * Every score at which one side has just won: for 2 these are 2:0, 0:2, 2:1 and 1:2. The list is
 * complete for finished matches, so `exactScore` gets no name for other scores here; an unfinished
 * 1:0 matches no selection.
 */
const setScores = (setsToWin: number): [number, number][] =>
  Array.from({ length: setsToWin }, (_, lost) => lost).flatMap((lost): [number, number][] => [
    [setsToWin, lost],
    [lost, setsToWin],
  ]);

/** Sports in sets; `unit` is what is counted in them. */
export const sets = (setsToWin: number, unit: 'games' | 'pontos'): readonly MarketKind[] => [
  winner(['Vencedor', 'Winner', 'main', 'winner'], { column: winnerColumn }),
  total(
    [`Total de ${unit}`, `Total ${unit === 'games' ? 'games' : 'points'}`, 'points', 'total'],
    { step: unit === 'games' ? 1 : 3 },
    { column: totalColumn(`Total de ${unit}`) },
  ),
  handicap(
    ['Handicap de sets', 'Set handicap', 'handicap', 'score'],
    { fixed: setsToWin === 2 ? [-1.5, 1.5] : [-2.5, -1.5, 1.5, 2.5] },
    { column: { ...handicapColumn, name: 'Handicap de sets' } },
  ),
  exactScore(['Resultado em sets', 'Set score', 'sets', 'score'], setScores(setsToWin)),
  winner(['Vencedor do set atual', 'Current set winner', 'sets', 'currentPeriod'], { isLiveOnly: true }),
  total(['Total de sets', 'Total sets', 'sets', 'score'], { fixed: setsToWin === 2 ? [2.5] : [3.5, 4.5] }),
];

/** E-sports that are played map by map. */
export const maps: readonly MarketKind[] = [
  winner(['Vencedor', 'Winner', 'main', 'winner'], { column: { name: 'Vencedor', captions: ['1', '2'] } }),
  handicap(
    ['Handicap de mapas', 'Map handicap', 'handicap', 'score'],
    { fixed: [-1.5, 1.5] },
    { column: { ...handicapColumn, name: 'Handicap de mapas' } },
  ),
  total(['Total de mapas', 'Total maps', 'maps', 'score'], { fixed: [2.5] }, { column: totalColumn('Total de mapas') }),
  exactScore(['Resultado em mapas', 'Map score', 'maps', 'score'], setScores(2)),
  winner(['Vencedor do mapa atual', 'Current map winner', 'maps', 'currentPeriod'], { isLiveOnly: true }),
];
