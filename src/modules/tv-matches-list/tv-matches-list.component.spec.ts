/*
 * Checks when a matches list tells the conference service about its rows. A plain signal stands in
 * for the store's matches, and the groups keep their logic but draw nothing, so only the ids they
 * would show matter.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { Loader } from '@modules/core/loading/loader';
import { MatchesListStore } from '@modules/matches-list/matches-list.store';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { TvConferenceViewService } from '@modules/tv-shared/tv-conference-view.service';
import { TvMatchesGroupComponent } from './tv-matches-group.component';
import { TvMatchesListComponent } from './tv-matches-list.component';

const football = new SportsGroup({ id: 5, name: 'Futebol' });
/**
 * Participants are needed, as a group drops matches without them. The rank sets the order, since a
 * live list sorts by it.
 */
const match = (id: number, rank: number) =>
  new Match({
    ...{ id, rank, group: football, sportsGroups: [football] },
    ...{ isLive: true, isPre: false, isVisible: true, participants: { home: 'Casa', away: 'Fora' } },
  });

it('tells the conference when rows come or go, not when they change places', () => {
  const matches = signal<readonly Match[]>([match(1, 9), match(2, 8)]);
  const store = { matches, follow: vi.fn(), reload: vi.fn() };
  TestBed.configureTestingModule({
    providers: [{ provide: PrimaryMarketTypesService, useValue: { types: signal(new Map()) } }],
  });
  // `set` replaces the providers as a whole, so the component gets this store instead of the one
  // from `provideMatchesList`.
  TestBed.overrideTemplate(TvMatchesGroupComponent, '').overrideComponent(TvMatchesListComponent, {
    set: { providers: [Loader, { provide: MatchesListStore, useValue: store }] },
  });
  const told = vi.fn();
  TestBed.inject(TvConferenceViewService).tvMatchesListDomChangeSubject$.subscribe(told);
  const list = TestBed.createComponent(TvMatchesListComponent);
  list.componentRef.setInput('live', true);
  // The first tick lets out what is still pending, and clearing the spy then leaves only the calls
  // that `next` causes.
  const tellsOf = (next: readonly Match[]) => {
    TestBed.tick();
    told.mockClear();
    matches.set(next);
    TestBed.tick();
    return told.mock.calls.length;
  };
  // Ranks 7 and 8 put match 2 before match 1, yet the sorted ids remain 1 and 2.
  expect(tellsOf([match(1, 7), match(2, 8)])).toBe(0);
  expect(tellsOf([match(1, 7), match(2, 8), match(3, 6)])).toBe(1);
  expect(tellsOf([match(2, 8), match(3, 6)])).toBe(1);
});
