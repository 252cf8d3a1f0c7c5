import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { firstValueFrom } from 'rxjs';
import { ResultsService } from './results.service';

interface Requests {
  readonly requests: readonly { readonly address: string; readonly headers: { readonly range: string } }[];
}

const generations = [
  { name: 'first', edition: classic, address: '/op/classic/_api/v1/results-center/', football: 5, unit: '' },
  { name: 'second', edition: phoneBrowser, address: '/op/results/', football: 1, unit: 'items' },
];
const VIRTUAL_SPORT = 901;

let sandbox: Sandbox;
let service: ResultsService;

beforeAll(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterAll(() => sandbox.stop());

const matchesLoaded = () => vi.waitFor(() => expect(service.isLoading).toBe(false), 5000);
const selectionsLoaded = () => vi.waitFor(() => expect(service.pagedSelections).not.toEqual([]), 5000);

describe.each(generations)('results of the $name generation', ({ edition, address, football, unit }) => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideSandbox(sandbox, edition)] });
    service = TestBed.inject(ResultsService);
    service.itemsPerPage = 20;
  });

  it('know their sports, which are asked for once, and again after a failure', async () => {
    await control(sandbox, 'POST', 'answers', { address: `${address}sports/`, status: 500, times: 2 });
    expect([await firstValueFrom(service.getSports$), service.hasFailed]).toEqual([[], false]);
    expect([await firstValueFrom(service.getResultsSportsGroups()), service.hasFailed]).toEqual([[], true]);
    const sports = await firstValueFrom(service.getResultsSportsGroups());
    expect(sports).toContainEqual({
      id: football,
      name: 'Futebol',
      label: 'football',
      position: expect.any(Number),
      type: 'regular',
    });
    expect([service.totalItemsCount, service.hasFailed]).toEqual([sports.length, false]);
    expect(await firstValueFrom(service.getResultsSportsGroups())).toBe(sports);
    expect(await firstValueFrom(service.getVirtualSportsGroups())).toMatchObject([{ id: VIRTUAL_SPORT }]);
  });

  it('have the matches of a sport by pages, out of ranges of sixty', async () => {
    service.groupType = 'virtual';
    service.sportsGroupId = VIRTUAL_SPORT;
    service.getAllMatches(true);
    service.getMatchesPage(0);
    const seen: unknown[] = [];
    for (const page of [0, 2, 3]) {
      service.getMatchesPage(page);
      await matchesLoaded();
      seen.push(...service.pagedMatches.map(({ id }) => id));
    }
    expect([new Set(seen).size, service.totalItemsCount]).toEqual([60, 80]);
    const { requests } = await control<Requests>(sandbox, 'GET', `requests?address=${address}`);
    expect(requests.slice(-2).map(({ headers }) => headers.range)).toEqual([`${unit}=0-59`, `${unit}=60-119`]);
  });

  it('tell how each selection of a match ended', async () => {
    service.sportsGroupId = football;
    service.getAllMatches(true);
    await matchesLoaded();
    const [match] = service.pagedMatches;
    expect(match).toMatchObject({ participants: { home: expect.any(String) }, region: expect.any(String) });

    service.matchId = match?.id ?? '';
    service.getAllSelections(true);
    await selectionsLoaded();
    const { marketName, name, result } = service.pagedSelections[0] ?? {};
    expect([marketName, name, result]).toEqual(['Resultado final', match?.participants?.home, expect.any(String)]);
    service.getSelectionsPage(4);
    await vi.waitFor(() => expect(service.pagedSelections[0]).toEqual(service.selections[unit ? 80 : 20]), 5000);

    service.groupType = 'virtual';
    expect([service.selections, service.pagedSelections]).toEqual([[], []]);
  });
});

describe('a match with more than sixty markets', () => {
  it('is loaded whole, so that its selections can be paged', () => {
    TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
    service = TestBed.inject(ResultsService);
    service.itemsPerPage = 20;
    service.matchId = 'bc:7';
    const market = (outcome: number) => ({ name: 'M', selections: [{ selection_id: '1', market_id: 'm', outcome }] });
    const answer = (range: string, count: number, outcome: number) => {
      const request = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/markets/bc:7'));
      expect(request.request.headers.get('Range')).toBe(range);
      request.flush(Array(count).fill(market(outcome)), { headers: { 'Content-Range': 'items 0-59/61' } });
    };

    service.getAllSelections(true);
    service.getSelectionsPage(3);
    answer('items=0-59', 60, 5);
    answer('items=60-119', 1, 98);
    expect(service.totalItemsCount).toBe(61);
    expect(service.pagedSelections.map(({ result }) => result)).toEqual(['']);
  });
});

it('refuses to page without a page size', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  expect(() => TestBed.inject(ResultsService).getMatchesPage(0)).toThrow('define itemsPerPage in service');
});
