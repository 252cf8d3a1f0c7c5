/*
 * Runs the sidebar's live tree against a sandbox server that is started afresh for each test, with
 * a seed and a fixed time so that the matches are the same at each run. The service under test
 * reaches that server through the providers, while the tests change the server's matches through
 * control calls. What the user would see is read back from the published packages, after waiting
 * for the socket to bring the change. The other tests load once and compare the lists that come
 * back.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { classic } from '@editions/classic';
import { ClassicPromotedEventsService } from '@modules/core/recommendations/promoted-events/classic-promoted-events.service';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { Match } from '@modules/shared/models/match';
import { MatchJson } from '@modules/shared/models/offer-json';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { marketNumber } from '@sandbox/world';
import { provideRouterState } from '@store/router-state.providers';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { firstValueFrom } from 'rxjs';
import { SidebarSportsService } from './sidebar-sports.service';

const FOOTBALL = 1;
const NOW = Date.UTC(2027, 2, 6, 18, 7);

let sandbox: Sandbox;
let service: SidebarSportsService;

beforeEach(async () => {
  // Only Date stands still. Timers stay real, as the socket and the polling of waitFor need them
  // to go on.
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
  // With port 0 the system picks a free port, so runs side by side don't collide.
  sandbox = await startSandbox({ port: 0, seed: 1, now: NOW, live: 3, markets: 8 });
  TestBed.configureTestingModule({
    providers: [provideSandbox(sandbox, classic), provideRouter([]), provideRouterState()],
  });
  service = TestBed.inject(SidebarSportsService);
});

afterEach(async () => {
  TestBed.resetTestingModule();
  vi.useRealTimers();
  await sandbox.stop();
});

/** Each sport with the number that it tells, and its matches. */
function tree(): string[] {
  return service.packagesChanged.value.map(
    ({ sportsGroup, group }) =>
      `${sportsGroup.label} ${sportsGroup.count.live}: ${group.matches.map(({ id }) => id).join()}`,
  );
}

const begin = async (disciplineId: number) =>
  marketNumber((await control<MatchJson>(sandbox, 'POST', 'matches', { disciplineId })).match_id);

it('keeps the live matches by sport: new ones join at the end, ended ones leave', async () => {
  service.initializeLiveMatchesDataRetrieval();
  // The second call drops the load of the first, and the feed opens once at most, so a single
  // socket with one subscription is expected.
  service.initializeLiveMatchesDataRetrieval();
  await vi.waitFor(async () =>
    expect(await control(sandbox, 'GET', 'sockets')).toMatchObject([{ subscriptions: ['matches_1'], received: 1 }]),
  );
  const matches = service.packages[0]!.group.matches as [Match, Match, Match];
  const [first, second, third] = matches.map(({ id }) => id);
  expect(tree()).toEqual([`football 3: ${first},${second},${third}`]);

  const joined = await begin(FOOTBALL);
  await vi.waitFor(() => expect(tree()).toEqual([`football 4: ${first},${second},${third},${joined}`]));

  // The server's own id goes into the path of the PATCH, but the tree holds the converted number,
  // so the search has to convert before it compares.
  const ended = (await control<MatchJson[]>(sandbox, 'GET', 'matches')).find((m) => marketNumber(m.match_id) === first);
  await control(sandbox, 'PATCH', `matches/${ended?.match_id}`, { status: 'closed' });
  await vi.waitFor(() => expect(tree()).toEqual([`football 3: ${second},${third},${joined}`]));
});

it('counts the live sports apart from those with coming matches', async () => {
  const coming = await firstValueFrom(service.getSportsGroup(2));
  await firstValueFrom(service.fetchLiveSportsGroups());
  expect(coming.map(({ label }) => label)).toEqual(['football', 'tennis']);
  // The limit of 2 shortens only the returned list: the count is taken before the cut. The live
  // load in between must leave it alone.
  expect(service.sportsGroupsCountAll).toBeGreaterThan(2);
  expect(service.prematchSportsGroups[0]?.children?.[0]?.children?.length).toBeGreaterThan(0);
});

it('finds what the operator promotes', async () => {
  const promotedEvents = TestBed.inject(PromotedEventsService);
  const { leagueId, eventId } = await firstValueFrom(promotedEvents.getEvents());
  const [leagues, matches] = await firstValueFrom(TestBed.inject(ClassicPromotedEventsService).getRecommended());
  expect(leagues.map(({ league }) => league.id)).toEqual(leagueId);
  expect(leagues[0]).toMatchObject({ sport: { label: 'football' }, region: { label: 'brazil' } });
  expect(matches.map(({ id }) => id)).toEqual(eventId.map((id) => marketNumber(String(id))));
});
