/*
 * Pins down the order in which rounds give out matches, and when they ask for a new list instead.
 * The helper `show` plays the part of the rotation: it takes an id, and answers with a list when
 * there is none.
 */
import { TvVisualizationSource } from './tv-visualization-source.enum';
import { VisualizationRounds } from './visualization-rounds';

const { ALL, SPORT, TOP } = TvVisualizationSource;
/**
 * Each id equals its place in the list, so the expected strings can be read as places.
 */
const matches = (count: number) => Array.from({ length: count }, (_, id) => id);

/** Which matches are shown while the operator gives these answers, the last one again and again; "?" is a request. */
function show(start: number | undefined, answers: readonly number[], turns: number): string {
  const rounds = new VisualizationRounds(start);
  const shown: unknown[] = [];
  for (let request = 0; shown.length < turns;) {
    const id = rounds.take(() => true);
    shown.push(id ?? '?');
    if (id === undefined) {
      rounds.begin(ALL, matches(answers[Math.min(request++, answers.length - 1)]!));
    }
  }
  return shown.join(' ');
}

it.each([
  ['the first match after three requests', undefined, [3], 10, '? ? ? 0 1 2 ? 0 1 2'],
  ['the place of the address once', 1, [3], 7, '? 1 2 ? 0 1 2'],
  ['a place behind the list once it grows to it', 3, [2, 4], 8, '? ? 3 ? 0 1 2 3'],
  ['a place behind every list as none', 9, [2], 7, '? ? ? 0 1 ? 0'],
  ['a single match again and again', 0, [1], 6, '? 0 ? 0 ? 0'],
])('a round begins with %s', (_, start, answers, turns, expected) => {
  expect(show(start, answers, turns)).toBe(expected);
});

it('matches that end before their turn are left out', () => {
  const rounds = new VisualizationRounds(0);
  rounds.begin(ALL, matches(3));
  // The first call passes over 0 and takes 1; the second refuses what is left, and the round is
  // over.
  expect([rounds.take((id) => id !== 0), rounds.take(() => false)]).toEqual([1, undefined]);
});

it('a sport without animations has the most important matches in its place, and each answer is held against its like', () => {
  const rounds = new VisualizationRounds();
  const shown = Array.from({ length: 4 }, () => {
    expect(rounds.begin(SPORT, [])).toBe(false);
    expect(rounds.begin(TOP, matches(2))).toBe(true);
    return rounds.take(() => true);
  });
  // The empty sport answers in between don't disturb the count: the third top answer shows the
  // first match, as the third request does without a start.
  expect(shown).toEqual([undefined, undefined, 0, 0]);
});
