/*
 * Runs a table of cases through the scoreboard and compares the text it shows. Each case names
 * only what differs from a live match between two sides, and the same record serves as both
 * `match` and `matchSocket`. Headings, paragraphs and spans are read in document order, so the
 * expected text checks the order too.
 */
import { TestBed } from '@angular/core/testing';
import { MatchStatisticsJson } from '@modules/shared/models/offer-json';
import { match, statistics } from '@testing/offer-records';
import { MatchScoreboardComponent } from './match-scoreboard.component';

interface Shown {
  readonly isLive?: boolean;
  readonly away?: string[];
  readonly info?: string;
  readonly stats?: Partial<MatchStatisticsJson> | null;
  readonly showParticipants?: boolean;
}

const score = { total_score: { home: 2, away: 1 } };

// A null total gives "- - -": a dash for each side and the separator between them. Without
// statistics, or before the match is live, it is "vs".
it.each<[string, Shown, string]>([
  ['a live match with its score', { stats: score }, 'Casa a | 2 - 1 | Fora a'],
  ['a live match whose score is not known', { stats: { total_score: null } }, 'Casa a | - - - | Fora a'],
  ['a live match without statistics', {}, 'Casa a | vs | Fora a'],
  ['a coming match', { isLive: false, stats: score }, 'Casa a | vs | Fora a'],
  ['one name to bet on', { away: [], stats: score }, 'Casa a'],
  ['only what the page adds, while a picture tells the score', { stats: score, showParticipants: false }, ''],
  [
    'all remarks',
    { stats: { info: 'Chuva' }, info: 'Ida: 1-0' },
    'Informação | Chuva Ida: 1-0 | Casa a | - - - | Fora a',
  ],
  ['the only remark', { info: 'Ida: 1-0' }, 'Informação | Ida: 1-0 | Casa a | vs | Fora a'],
])('the scoreboard shows %s', (_, { isLive = true, away = ['Fora a'], info, stats, showParticipants = true }, text) => {
  const shown = match('a', { away, info, state: { is_live: isLive, is_pre: !isLive } });
  const fixture = TestBed.createComponent(MatchScoreboardComponent);
  fixture.componentRef.setInput('match', shown);
  fixture.componentRef.setInput('matchSocket', shown);
  // Missing statistics stay undefined here instead of becoming an empty record. A case's own
  // `total_score` overrides the null, as it is spread last.
  fixture.componentRef.setInput('matchStatsSocket', stats && statistics('a', { total_score: null, ...stats }));
  fixture.componentRef.setInput('showParticipants', showParticipants);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const parts = [...element.querySelectorAll('h3, p, span')].map((part) => part.textContent.trim());
  expect(parts.join(' | ')).toBe(text);
});
