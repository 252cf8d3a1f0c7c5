/*
 * Runs narrowMatches on a fixed answer of four matches and compares the ids under each filter,
 * then checks what an empty text keeps.
 */
import { match } from '@testing/offer-records';
import { narrowMatches } from './narrow-matches';
import { SearchType } from './search-type.enum';

function found(id: string, leagueName: string, home: string, away?: string) {
  const names = ['Futebol', 'Brasil', leagueName];
  return match(id, {
    home: [home],
    away: away === undefined ? [] : [away],
    sports_groups: names.map((name, level) => ({ sports_group_id: level + 1, parent_id: level || null, name })),
  });
}

const answer = [
  found('a', 'Copa da Serra', 'Pedra Azul', 'Vale do Mel'),
  found('b', 'Liga do Planalto', 'Aurora', 'Ferroviários da Serra'),
  found('c', 'Rali Serrano', 'Serra Dourada'),
  found('d', 'Liga do Sertão', 'São Virgílio', 'Aurora'),
];

// The second and third columns hold one-letter ids, which are spread into lists. For " serra" the
// leading blank finds team "Ferroviários da Serra" (b) but not "Serra Dourada" (c), while "serra "
// does the reverse.
it.each([
  ['SERRA', 'ac', 'bc'],
  ['serra ', '', 'c'],
  [' serra', 'ac', 'b'],
  ['sertao', '', ''],
  ['sertã', 'd', ''],
])('narrows an answer to the leagues and teams with %j in their name', (text, leagues, teams) => {
  expect(narrowMatches(answer, text)).toEqual({
    [SearchType.all]: ['a', 'b', 'c', 'd'],
    [SearchType.leagues]: [...leagues],
    [SearchType.teams]: [...teams],
  });
});

it('keeps the leagues and teams of the answer before when the text has gone', () => {
  // Only match d is in the new answer, yet the leagues and teams still name matches from the
  // former one.
  const former = narrowMatches(answer, 'serra');
  expect(narrowMatches(answer.slice(3), '', former)).toEqual({ ...former, [SearchType.all]: ['d'] });
});
