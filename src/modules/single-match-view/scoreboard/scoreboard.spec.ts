import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FavouritesV2Service } from '@modules/matches-container/widgets/favourites/favourites-v2.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Score, Stats } from '@modules/shared/models/stats';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { BehaviorSubject, of } from 'rxjs';
import { SingleMatchStore } from '../single-match-store';
import { ScoreboardStatsComponent } from './scoreboard-stats.component';
import { ScoreboardComponent } from './scoreboard.component';

const ESPORT = 71;
const pair = (home: number | string, away: number | string): Score => ({ home, away });
const sets = { set1Score: pair(6, 4), set2Score: pair(2, 3), set4Score: pair(9, 9) };

function matchOf(groups: string, changes: Partial<Match> = {}): Match {
  const sportsGroups = groups.split(' ').map((label, id) => new SportsGroup({ id, name: label, label }));
  return new Match({
    id: 7,
    isLive: true,
    date: '2026-05-01T18:00:00Z',
    participants: new Participants('Avaí', 'Vitória'),
    sportsGroups,
    ...changes,
  });
}

beforeEach(() => {
  const esports: Pick<EsportService, 'getDisciplinesIds'> = { getDisciplinesIds: () => of([ESPORT]) };
  const favourites: Pick<FavouritesV2Service, 'favoritesData$'> = {
    favoritesData$: new BehaviorSubject({ leagues: [], matches: [] }),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: EsportService, useValue: esports },
      { provide: FavouritesV2Service, useValue: favourites },
    ],
  });
});

describe('the figures of a live match', () => {
  /** The lines of the table; an icon is its name, and the side with the ball is marked. */
  function show(match: Match, stats: Partial<Stats>): readonly string[] {
    const fixture = TestBed.createComponent(ScoreboardStatsComponent);
    fixture.componentRef.setInput('match', match);
    fixture.componentRef.setInput('stats', new Stats(stats));
    fixture.detectChanges();
    return [...(fixture.nativeElement as HTMLElement).querySelectorAll('tr')].map((row) =>
      [...row.children]
        .map((cell) => {
          const text = cell.querySelector('zvk-icon')?.getAttribute('name') ?? cell.textContent.trim();
          return cell.classList.contains('is-active') ? `*${text}` : text;
        })
        .join(' ')
        .replace('Equipe / Jogador', '-'),
    );
  }

  it.each<[string, Partial<Stats>, readonly string[]]>([
    [
      'football',
      { side: 1, yellowcardScore: pair(1, 3), cornerScore: pair(6, 2) },
      ['- yellow-card red-card corner', '*Avaí 1 - 6', 'Vitória 3 - 2'],
    ],
    ['tennis', { side: 2, gameScore: pair(30, 15), ...sets }, ['- pts. 1 2', 'Avaí 30 6 2', 'Vitória 15 4 3']],
    ['handball', { period: 1, periodScore: pair(3, 2) }, ['- 1 2', 'Avaí 3 0', 'Vitória 2 0']],
    ['handball', { period: 2, score: pair(10, 8), periodScore: pair(4, 5) }, ['- 1 2', 'Avaí 6 4', 'Vitória 3 5']],
    ['handball', { period: 2, score: pair(10, 8) }, ['- 1 2', 'Avaí - -', 'Vitória - -']],
    ['volleyball', { sportKind: 5, ...sets }, ['- 1 2 3 4 5', 'Avaí 6 2 - 9 -', 'Vitória 4 3 - 9 -']],
    ['basketball usa ncaa', { sportKind: 3, ...sets }, ['- 1 2', 'Avaí 6 2', 'Vitória 4 3']],
    ['basketball usa nba', { sportKind: 3 }, ['- 1 2 3 4', 'Avaí - - - -', 'Vitória - - - -']],
    ['darts', { side: 2, ...sets }, ['- 1 2', 'Avaí 6 2', '*Vitória 4 3']],
    ['darts', { setCount: 3, ...sets }, ['- 1 2 3', 'Avaí 6 2 -', 'Vitória 4 3 -']],
    [
      'basketball-shots usa 2-points',
      { score: pair(0, 3) },
      ['Arremesos de Basquete 1 2 3 4 5 6 7 8 9 10', 'Avaí 2 2 2 – – – – – – –'],
    ],
    [
      'basketball-shots usa 3-points',
      { score: pair(0, '-') },
      ['Arremesos de Basquete 1 2 3 4 5 6 7 8 9 10', 'Avaí – – – – – – – – – –'],
    ],
  ])('%s, %o', (groups, stats, lines) => {
    expect(show(matchOf(groups), stats)).toEqual(lines);
  });

  it('nobody has the ball in e-sport', () => {
    const sportsGroups = [new SportsGroup({ id: ESPORT, name: 'E', label: 'e-football' })];
    expect(show(matchOf('', { sportsGroups }), { side: 1, sportKind: 71 })).toEqual([
      '- 1 2',
      'Avaí - -',
      'Vitória - -',
    ]);
  });
});

describe('the scoreboard', () => {
  const { none, statscore } = VisualizationType;
  const match = signal<Match | undefined>(undefined);
  const stats = signal<Stats | undefined>(undefined);
  const selected = signal(none);
  const hasStatisticsFailed = signal(false);

  beforeEach(() => hasStatisticsFailed.set(false));

  function show(inputs: { isCompact?: boolean } = {}) {
    const no = signal(false);
    const pictures = { selected, hasStatisticsFailed, hasTvStream: no, hasStatistics: no, hasVideo: no };
    const store = { match, stats, pictures } as unknown as SingleMatchStore;
    TestBed.overrideProvider(SingleMatchStore, { useValue: store });
    const fixture = TestBed.createComponent(ScoreboardComponent);
    fixture.componentRef.setInput('isCompact', !!inputs.isCompact);
    return {
      read(): string {
        fixture.detectChanges();
        const parts = '.scorebox__clock, .scorebox-info.is-active, .scorebox__team, .scorebox__score, stats-table';
        return [...(fixture.nativeElement as HTMLElement).querySelectorAll(parts)]
          .map((part) => (part.matches('stats-table') ? 'figures' : part.textContent.replace(/\s+/g, ' ').trim()))
          .join(' | ');
      },
      box: () => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.scorebox-info')!,
      press: (name: string) =>
        (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click(),
    };
  }

  it.each<[string, Partial<Match>, Partial<Stats> | undefined, string]>([
    [
      'a match in play',
      {},
      { currentMinute: 67, periodOrderNumeral: 2, score: pair(2, 1) },
      '67` / 2 tempo | Avaí | 2 - 1 | Vitória | figures',
    ],
    [
      'a break',
      {},
      { periodOrderNumeral: 1, extraInfo: 'endOfPeriod', score: pair(2, 1) },
      '| Avaí | 2 - 1 | Vitória | figures',
    ],
    ['a live match that nothing is known of', {}, undefined, '| Avaí | - - - | Vitória'],
    [
      'a coming match',
      { isLive: false, isPre: true },
      { score: pair(2, 1) },
      '01/05/2026, 18:00 | Avaí | vs | Vitória',
    ],
    ['a match that is over', { isLive: false }, { score: pair(2, 1) }, '| Avaí | 2 - 1 | Vitória'],
    ['one that is over, and nobody knows how', { isLive: false }, {}, '01/05/2026, 18:00 | Avaí | vs | Vitória'],
    ['one name to bet on', { participants: new Participants('Avaí', '') }, undefined, '| Avaí'],
  ])('tells of %s', (_, changes, shown, text) => {
    match.set(matchOf('football', changes));
    stats.set(shown && new Stats(shown));
    selected.set(none);
    expect(show().read().trim()).toBe(text);
  });

  it.each<[string, Partial<Stats>, string]>([
    ['football', { currentMinute: 67, periodOrderNumeral: 2 }, '67` / 2º tempo'],
    ['football', { periodOrderNumeral: 1, extraInfo: 'endOfPeriod', period: 1 }, 'intervalo'],
    ['basketball', { periodOrderNumeral: 2, extraInfo: 'endOfPeriod', period: 3 }, 'meio-tempo'],
    ['tennis', { periodOrderNumeral: 1, extraInfo: 'endOfPeriod', period: 1 }, 'fim do período'],
    [
      'football',
      { periodOrderNumeral: 1, extraInfo: 'extraTime', extraTimeScore: pair(1, 0) },
      '1º tempo prorrogação 1 - 0',
    ],
    ['football', { periodOrderNumeral: 0, extraInfo: 'penalties' }, 'pênaltis'],
    ['snooker', { periodOrderNumeral: 13 }, ''],
  ])('tells beside other matches how far one of %s is: %o', (sport, changes, clock) => {
    match.set(matchOf(sport));
    stats.set(new Stats({ score: pair(0, 0), ...changes }));
    selected.set(statscore);
    expect(show({ isCompact: true }).read()).toBe(`${clock} | Avaí | 0 - 0 | Vitória | figures`);
  });

  it('leaves the score to the picture that tells it, unless that fails', () => {
    match.set(matchOf('football'));
    stats.set(new Stats({ score: pair(0, 0) }));
    selected.set(statscore);
    const { read } = show();
    expect(read()).toBe('');
    hasStatisticsFailed.set(true);
    expect(read()).toBe(' | Avaí | 0 - 0 | Vitória | figures');
  });

  it('keeps the last score that was told, and closes its remarks when a picture opens, or by a press on them', () => {
    match.set(matchOf('football'));
    stats.set(new Stats({ score: pair(1, 0) }));
    selected.set(none);
    const { read, press, box } = show();
    read();
    stats.set(new Stats({ info: 'Chuva' }));
    read();
    press('Informação');
    expect(read()).toBe(' | Informação:Chuva | Avaí | 1 - 0 | Vitória | figures');
    selected.set(VisualizationType.video);
    expect(read()).toBe(' | Avaí | 1 - 0 | Vitória | figures');
    press('Informação');
    expect(read()).toContain('Chuva');
    box().click();
    expect(read()).not.toContain('Chuva');
    match.set(matchOf('football', { id: 8 }));
    expect(read()).toContain('- - -');
  });
});
