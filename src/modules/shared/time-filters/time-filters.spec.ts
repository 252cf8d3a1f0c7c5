import { TestBed } from '@angular/core/testing';
import { FilteredSportsGroupsService } from '@modules/core/api/classic/filtered-sports-groups.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject } from 'rxjs';
import { Match } from '../models/match';
import { SportsGroup } from '../models/sports-group';
import { TimeFiltersComponent } from './time-filters.component';
import { TimeFiltersService } from './time-filters.service';

const NOW = Date.UTC(2026, 4, 2, 12);
const inHours = (hours: number) => new Date(NOW + hours * 3_600_000).toISOString();

describe('the filter of the first-generation lists', () => {
  const userInfo = new BehaviorSubject<object | null>({ country_ip: 'BR' });
  let filters: TimeFiltersService;

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
    TestBed.configureTestingModule({
      providers: [{ provide: AuthorizationService, useValue: { infoResponseSubject$: userInfo } }],
    });
    filters = TestBed.inject(TimeFiltersService);
  });
  afterEach(() => vi.useRealTimers());

  it('keeps the matches that start in time and that the user can watch', () => {
    const dates = { over: inHours(-1), soon: inHours(3), later: inHours(3.001), broken: 'amanhã' };
    const matches = Object.entries(dates).map(
      ([id, date]) => new Match({ id, date, tvStreamExist: true, tvStreamCountries: id === 'over' ? ['PT'] : ['BR'] }),
    );
    matches.push(new Match({ id: 'unseen', date: inHours(1) }));
    const left = (hours: number, tv: boolean) => {
      filters.changeFilter(hours, tv);
      return filters.filterMatches(matches).map(({ id }) => id);
    };

    expect(left(0, false)).toEqual(['over', 'soon', 'later', 'broken', 'unseen']);
    expect(left(3, false)).toEqual(['over', 'soon', 'unseen']);
    expect(left(3, true)).toEqual(['soon']);
    userInfo.next(null);
    expect(left(0, true)).toEqual([]);
  });

  it('counts the matches of each sports group, and leaves out those without any', async () => {
    const groups = [1, 2, 3].map((id) => new SportsGroup({ id, name: `Liga ${id}` }));
    const found = [[1, 3], [3]].map((ids) => new Match({ sportsGroups: ids.map((id) => new SportsGroup({ id })) }));
    const getMatches = vi.spyOn(TestBed.inject(MatchesService), 'getMatches').mockResolvedValue(found);
    expect(await TestBed.inject(FilteredSportsGroupsService).filterSportsGroups(groups)).toEqual(
      groups.map((group) => ({ ...group })),
    );
    expect(getMatches).not.toHaveBeenCalled();

    filters.changeFilter(8, true);
    const counted = await TestBed.inject(FilteredSportsGroupsService).filterSportsGroups(groups);
    expect(counted.map(({ id, filteredCount }) => [id, filteredCount])).toEqual([
      [1, { prematch: 1 }],
      [3, { prematch: 2 }],
    ]);
    expect(groups[0]).not.toHaveProperty('filteredCount');
    filters.changeFilter(0, true);
    await TestBed.inject(FilteredSportsGroupsService).filterSportsGroups(groups, 5);
    expect(getMatches.mock.calls).toEqual([
      [[1, 2, 3], false, '', inHours(8), true],
      [[5], false, '', '', true],
    ]);
  });

  it('is set by the tabs, which follow a reset', () => {
    const bar = TestBed.createComponent(TimeFiltersComponent);
    const chosen = vi.fn();
    bar.componentInstance.selectHour.subscribe(chosen);
    const messages = vi.fn();
    filters.getMessage().subscribe(messages);
    const active = () => {
      bar.detectChanges();
      return bar.nativeElement.querySelector('.is-active').textContent.trim();
    };
    const press = (label: string) => {
      bar.detectChanges();
      const tabs: HTMLElement[] = [...bar.nativeElement.querySelectorAll('.tab-bar__item')];
      tabs.find(({ textContent }) => textContent.trim() === label)!.click();
      return [active(), filters.hours, messages.mock.calls.length, chosen.mock.calls.length];
    };

    expect(press('3 D')).toEqual(['3 D', 72, 1, 1]);
    expect(press('3 D')).toEqual(['todos', 0, 2, 2]);
    bar.componentRef.setInput('canTurnOffActive', false);
    expect(press('24 horas')).toEqual(['24 horas', 24, 3, 3]);
    expect(press('24 horas')).toEqual(['24 horas', 24, 3, 4]);
    filters.resetFilters();
    expect(active()).toBe('todos');
  });
});
