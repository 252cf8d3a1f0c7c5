/*
 * Draws the component with three matches of two leagues and reads the page back as a list of
 * names, so that each test compares what is shown and in which order. `draw` makes a new component
 * and must come before `shown` and `toggle`, which use the last one made.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { provideRouterState } from '@store/router-state.providers';
import { provideUser } from '@testing/test-user';
import { SortMatchesService } from '../services/sort-matches.service';
import { MatchesGroupComponent } from './matches-group.component';

const sport = new SportsGroup({ id: 5, name: 'Futebol', label: 'football' });
const region = new SportsGroup({ id: 20, name: 'Brasil', label: 'brazil' });

/**
 * `hour` goes into the date as it is, so it needs two digits.
 */
function match(id: number, leagueId: number, hour: number, fields: Partial<Match> = {}): Match {
  return new Match({
    id,
    date: `2026-05-01T${hour}:00:00Z`,
    isVisible: true,
    group: sport,
    sportsGroups: [sport, region, new SportsGroup({ id: leagueId, name: `Liga ${leagueId}`, label: `l${leagueId}` })],
    participants: { home: `Casa ${id}`, away: 'Fora' },
    ...fields,
  });
}

describe('MatchesGroupComponent', () => {
  let fixture: ComponentFixture<MatchesGroupComponent>;
  // By time their order is 2, 3, 1, by position 1, 2, 3 and by league 1, 3, 2, so a result tells
  // which one was used.
  const matches = [match(1, 30, 20), match(2, 31, 18), match(3, 30, 19)];

  beforeEach(
    () => void TestBed.configureTestingModule({ providers: [provideRouter([]), provideRouterState(), provideUser()] }),
  );

  function draw(inputs: Partial<Record<keyof MatchesGroupComponent, unknown>>): string[] {
    fixture = TestBed.createComponent(MatchesGroupComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    return shown();
  }

  /** Headings, choices of a market and matches, from top to bottom. */
  function shown(): string[] {
    fixture.detectChanges();
    const parts = (fixture.nativeElement as HTMLElement).querySelectorAll(
      'h2, market-select-modal-button, match-item a',
    );
    // Only the first known name in a part counts, and a heading or row without one throws.
    return [...parts].map((part) =>
      part.localName === 'market-select-modal-button'
        ? 'market'
        : /Futebol|Liga \d+|Casa \d+/.exec(part.textContent!)![0],
    );
  }

  // The limit cuts after sorting, so the matches at 18 and 19 o'clock stay and the one at 20 falls
  // out. By position league 30 comes first, as match 1 opens it, and takes match 3 along.
  it.each([
    ['in a plain list', { headersVisible: false }, ['market', 'Casa 2', 'Casa 3', 'Casa 1']],
    ['with a limit', { headersVisible: false, limit: 2 }, ['market', 'Casa 2', 'Casa 3']],
    [
      'on the home page',
      { headersVisible: false, groupByLeagues: true, showMarketSelectOnce: true, sortByPosition: true },
      ['market', 'Liga 30', 'Casa 1', 'Casa 3', 'Liga 31', 'Casa 2'],
    ],
    [
      'among other sports',
      { sortByPosition: true },
      ['Futebol', 'Liga 30', 'market', 'Casa 1', 'Casa 3', 'Liga 31', 'market', 'Casa 2'],
    ],
  ])('shows its matches %s', (_, inputs, expected) => {
    expect(draw({ matches, ...inputs })).toEqual(expected);
  });

  it('shows leagues that come arranged, each day after the other', () => {
    // These take the place of `matches` and leave out the sport's heading. Within the league the
    // earlier match comes first: 3 at 19 o'clock, then 1 at 20.
    const matchesGrouped = TestBed.inject(SortMatchesService).sortMatchesByDateAndGroupByLeague(matches);
    expect(draw({ matchesGrouped, showMarketSelectOnce: true })).toEqual([
      ...['market', 'Liga 30', 'Casa 3', 'Casa 1', 'Liga 31', 'Casa 2'],
    ]);
  });

  it('keeps what is folded in every list, but where nobody could unfold it', () => {
    const toggle = (name: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`button[aria-label="${name}"]`)!.click();
    draw({ matches, sortByPosition: true, showMarketSelectOnce: true });
    toggle('Liga 30');
    expect(shown()).toEqual(['Futebol', 'market', 'Liga 30', 'Liga 31', 'Casa 2']);
    toggle('Futebol');
    expect(shown()).toEqual(['Futebol']);

    const home = { matches, headersVisible: false, showMarketSelectOnce: true, sortByPosition: true };
    // A new component, but the same `MatchesGroupService`: league 30 stays folded, while the
    // folded sport has no heading here and so hides nothing.
    expect(draw({ ...home, groupByLeagues: true })).toEqual(['market', 'Liga 30', 'Liga 31', 'Casa 2']);
    // The leagues have no headings either, so the rows of league 30 are back.
    expect(draw(home)).toEqual(['market', 'Casa 1', 'Casa 2', 'Casa 3']);
  });
});
