/*
 * Checks, sport by sport, which table the statistics of a match become. Each case sets a few
 * fields of the feed's record, and `show` renders the component and turns every table row into one
 * line of text, so heads, values, gaps and the marked side are compared together.
 */
import { TestBed } from '@angular/core/testing';
import { MatchStatisticsJson } from '@modules/shared/models/offer-json';
import { match, statistics } from '@testing/offer-records';
import { MatchStatsTableComponent } from './match-stats-table.component';

const pair = (home: number, away: number) => ({ home, away });
/**
 * The second period is missing. Sports with fixed columns show it as a dash, "6 - 2", while darts
 * without a set count has columns only for the two known periods, "6 2".
 */
const sets = { period1_score: pair(6, 4), period3_score: pair(2, 1) };

/** The lines of the table; an icon is its name, and the side with the ball is marked. */
function show(disciplineLabel: string, changes: Partial<MatchStatisticsJson>): string[] {
  const groups = [{ sports_group_id: 1, parent_id: null, name: 'Esporte', label: disciplineLabel }];
  const fixture = TestBed.createComponent(MatchStatsTableComponent);
  const stats = statistics('a', changes);
  // The match's label picks the layout; the statistics record is given the same label so that both
  // speak of one sport.
  stats.setDisciplineLabel(disciplineLabel);
  fixture.componentRef.setInput('match', match('a', { sports_groups: groups }));
  fixture.componentRef.setInput('stats', stats);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  return [...element.querySelectorAll('tr')].map((row) =>
    [...row.children]
      .map((cell) => {
        const text = cell.querySelector('zvk-icon')?.getAttribute('name') ?? cell.textContent.trim();
        // The star follows `current_side`: 1 marks the home row, 2 the away row.
        return cell.classList.contains('is-active') ? `*${text}` : text;
      })
      .join(' '),
  );
}

// An empty list means that no table is drawn: football has no total score here, and speedway has a
// score but no layout. Basketball shots fill their gaps with a longer dash than the other sports.
it.each<[string, Partial<MatchStatisticsJson>, string[]]>([
  ['football', { total_score: null, details: { corner_score: pair(1, 2) } }, []],
  [
    'football',
    { details: { yellowcard_score: pair(1, 3), corner_score: pair(6, 2) }, current_side: 1 },
    ['equipe yellow-card red-card corner', '*Casa a 1 - 6', 'Fora a 3 - 2'],
  ],
  [
    'tennis',
    { current_part_score: pair(40, 15), period_scores: sets, current_side: 2 },
    ['Jogador Pkt 1 2 3', 'Casa a 40 6 - 2', '*Fora a 15 4 - 1'],
  ],
  ['volleyball', { period_scores: sets }, ['equipe 1 2 3 4 5', 'Casa a 6 - 2 - -', 'Fora a 4 - 1 - -']],
  ['beach-volleyball', { period_scores: sets }, ['Jogador/ Equipe 1 2 3', 'Casa a 6 - 2', 'Fora a 4 - 1']],
  ['basketball', { period_scores: sets }, ['equipe 1 2 3 4', 'Casa a 6 - 2 -', 'Fora a 4 - 1 -']],
  ['e-basketball', { period_scores: sets }, ['equipe 1 2 3 4', 'Casa a 6 - 2 -', 'Fora a 4 - 1 -']],
  ['speedway', { period_scores: sets }, []],
  // Five sets have scores.
  ['darts', { period_scores: sets, set_count: 6 }, ['Equipe 1 2 3 4 5 6', 'Casa a 6 - 2 - - -', 'Fora a 4 - 1 - - -']],
  ['darts', { period_scores: sets }, ['Equipe 1 2', 'Casa a 6 2', 'Fora a 4 1']],
  [
    'basketball-shots',
    { total_score: pair(0, 3) },
    ['Arremesos de Basquete 1 2 3 4 5 6 7 8 9 10', 'Casa a 3 3 3 – – – – – – –'],
  ],
])('the statistics of %s, %o', (disciplineLabel, changes, lines) => {
  expect(show(disciplineLabel, changes)).toEqual(lines);
});
