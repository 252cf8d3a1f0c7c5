/*
 * Drives both search boxes through their rendered page, with stubs in place of the repositories
 * and recommendations. A test sets the answer, types into the input and lets the fake clock run
 * until the search has been sent and answered. It then reads the text, tabs or links that the box
 * shows. The answer, the list of asked texts and the box are shared variables, so a test must open
 * a box before it types or presses.
 */
import { Type } from '@angular/core';
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SearchRepository } from '@modules/core/api-repository/search-repository.service';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { RecommendedCompetition } from '@modules/core/recommendations/recommended-competition';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { match, statistics } from '@testing/offer-records';
import { BehaviorSubject, defer, Observable, of, throwError } from 'rxjs';
import { MatchesSearchboxLiveComponent } from './matches-searchbox-live.component';
import { MatchesSearchboxPreLiveComponent } from './matches-searchbox-pre-live.component';

/**
 * Without a count the league has no coming matches, which is the case that the box leaves out.
 */
function group(id: number, label: string, prematch = 0) {
  return SportsGroupWithCountApi2.fromJson({
    sports_group_id: id,
    name: `Grupo ${id}`,
    parent_id: null,
    label,
    count: { prematch },
  });
}

/**
 * The three groups form a chain: ids 1, 2 and 3 with the parents null, 1 and 2. The first team is
 * home and the second away; a single team leaves the away side empty.
 */
function found(id: string, leagueName: string, ...teams: string[]) {
  const names = ['Futebol', 'Brasil', leagueName];
  return match(id, {
    home: teams.slice(0, 1),
    away: teams.slice(1),
    sports_groups: names.map((name, level) => ({ sports_group_id: level + 1, parent_id: level || null, name })),
  });
}

describe('The search box', () => {
  const openSportsGroupFromAnywhere = vi.fn();
  const recommended$ = new BehaviorSubject<readonly RecommendedCompetition[]>([]);
  let asked: string[];
  let answer: Observable<readonly MatchApi2[]>;
  let box: HTMLElement;

  beforeEach(async () => {
    asked = [];
    // Each call notes its text, while defer reads the answer only on subscription. So a test can
    // replace the answer between two searches.
    const search = (text: string) => (asked.push(text), defer(() => answer));
    // With manual behaviour a deferred block stays at its placeholder, as no test here renders
    // one.
    TestBed.configureTestingModule({
      imports: [MatchesSearchboxPreLiveComponent],
      deferBlockBehavior: DeferBlockBehavior.Manual,
      providers: [
        provideRouter([]),
        { provide: SearchRepository, useValue: { searchAll: search, searchLive: search } },
        {
          provide: MatchesRepository,
          useValue: {
            // Only match a has a score, so other matches show how a link looks without one.
            getMatchesStatisticsByMatchesIds: () => of([statistics('a', { total_score: { home: 2, away: 1 } })]),
          },
        },
        { provide: SportsGroupsApi2Service, useValue: { openSportsGroupFromAnywhere } },
        {
          provide: RecommendationsShared,
          useValue: {
            resolvedGeneralRecommended$: recommended$,
            disciplinesForPromotedLeagues$: of({ 7: group(1, 'football') }),
          },
        },
      ],
    });
    // The box knows its list only once that has been imported.
    await TestBed.compileComponents();
    // The clock is faked only after the awaited compilation, so that this can't hang on a timer
    // that nobody moves.
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  // Automatic change detection lets the later ticks of TestBed refresh the box.
  function open(component: Type<unknown>): void {
    const fixture = TestBed.createComponent(component);
    fixture.autoDetectChanges();
    box = fixture.nativeElement as HTMLElement;
  }

  // The default of 250 ms is long enough for the search to be sent and answered. A shorter time
  // catches it still at work.
  function type(text: string, time = 250): void {
    const input = box.querySelector('input')!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
    vi.advanceTimersByTime(time);
    TestBed.tick();
  }

  // If no button holds the name, nothing is clicked, and it is left to the next expectation to
  // notice.
  function press(name: string): void {
    [...box.querySelectorAll('button')].find(({ textContent }) => textContent.includes(name))?.click();
    TestBed.tick();
  }

  const tabs = () => [...box.querySelectorAll('.sb-bet-nav__item')].map(({ ariaPressed }) => ariaPressed).join(' ');
  const text = () => box.textContent.replace(/\s+/g, ' ').trim();

  it('offers recommended leagues with coming matches, and recommended matches, until something is typed', () => {
    recommended$.next([
      new RecommendedCompetition(null, group(7, 'serie-a', 12), ''),
      new RecommendedCompetition(null, group(8, 'serie-b'), ''),
      new RecommendedCompetition(null, group(9, 'serie-c', 3), ''),
      new RecommendedCompetition(match('a', { home: ['Aurora'], away: ['Vale'] }), null, ''),
    ]);
    open(MatchesSearchboxPreLiveComponent);
    const rows = () => [...box.querySelectorAll('.sports-group')];
    // The count follows the name directly: "Grupo 7" with 12 matches reads "Grupo 712". League 8
    // has none and is missing.
    expect(rows().map(({ textContent }) => textContent.trim())).toEqual(['Grupo 712', 'Grupo 93', 'Aurora - Vale']);
    // The stub knows a discipline for league 7 alone, and its label names the icon.
    expect(rows().map((row) => row.querySelector('zvk-icon')?.getAttribute('name'))).toEqual(['football', null, '']);
    press('Grupo 9');
    expect(openSportsGroupFromAnywhere).toHaveBeenCalledWith(9, OpenSportsGroupNavigationTypes.prematch);

    type('a');
    expect(rows()).toEqual([]);
    type('');
    expect(rows()).toHaveLength(3);
  });

  // The word "serra" is in the league name of one match and in a team name of the other, so each
  // filter finds one.
  it('narrows by leagues or teams while both are found, and remembers the choice', () => {
    const league = found('a', 'Copa da Serra', 'Aurora', 'Vale');
    const team = found('b', 'Liga', 'Aurora', 'Serra Azul');
    open(MatchesSearchboxPreLiveComponent);
    answer = of([league, team]);
    type('serra');
    expect(tabs()).toBe('true false false');
    press('ligas');
    expect(tabs()).toBe('false true false');
    answer = of([league]);
    // The name "Copa da Serra" has no blank after its last word, so neither filter finds anything
    // now and the tabs go.
    type('serra ');
    expect(tabs()).toBe('');
    answer = of([league, team]);
    type('serra');
    expect(tabs()).toBe('false true false');
    type('');
    expect(tabs()).toBe('');
  });

  it('shows the first search at work, says when it fails, and sends the same text again', () => {
    open(MatchesSearchboxPreLiveComponent);
    // Two letters are too few to search, so no work is shown and the text is missing from the
    // asked ones below.
    type('se');
    expect(box.querySelector('[role="status"]')).toBeNull();
    answer = throwError(() => new Error('offline'));
    // After 100 ms the search is still waiting; the 150 ms that follow bring the failure.
    type('ser', 100);
    expect(box.querySelector('[role="status"]')).not.toBeNull();
    vi.advanceTimersByTime(150);
    TestBed.tick();
    expect(text()).toContain('Não foi possível carregar os jogos.');

    answer = of([]);
    press('Tentar novamente');
    vi.advanceTimersByTime(250);
    TestBed.tick();
    // The same text is asked twice, so the retry isn't swallowed as a repetition.
    expect(asked).toEqual(['ser', 'ser']);
    expect(text()).toBe('Não foram encontradas partidas');
    // The text is too short for a new search, and the last answer stays in view.
    type('se');
    expect(text()).toBe('Não foram encontradas partidas');
  });

  it('lists live matches as links with their scores', () => {
    open(MatchesSearchboxLiveComponent);
    // The second match has one participant, so its link has no dash.
    answer = of([found('a', 'Liga', 'Aurora', 'Vale'), found('b', 'Rali', 'Serrano')]);
    type('a e');
    const links = [...box.querySelectorAll('a')];
    expect(links.map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())).toEqual([
      '2 - 1 Aurora - Vale',
      'Serrano',
    ]);
    expect(links[0]?.getAttribute('href')).toMatch(/\/aurora-vs-vale\/--\/1\/a$/);
    expect(box.querySelector('.empty')).toBeNull();

    answer = of([]);
    type('nada');
    expect(text()).toBe('não encontrou quaisquer partidas');
    expect(box.querySelector('.empty')).not.toBeNull();
  });
});
