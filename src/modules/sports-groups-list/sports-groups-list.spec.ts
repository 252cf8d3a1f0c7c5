import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { classic } from '@editions/classic';
import { MatchJson } from '@modules/shared/models/offer-json';
import { SidebarSportsService } from '@modules/sidebar-sports/sidebar-sports.service';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideRouterState } from '@store/router-state.providers';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { SportsGroupsListComponent } from './sports-groups-list.component';

let sandbox: Sandbox;

beforeAll(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterAll(() => sandbox.stop());

async function open(withSearchbox: boolean, edition = classic, ...others: Provider[]) {
  const live = { subPage: 'live', type: 'live', withSearchbox };
  const pages = [
    { path: 'br/lista', data: live, component: SportsGroupsListComponent },
    { path: '**', children: [] },
  ];
  TestBed.configureTestingModule({
    providers: [
      provideSandbox(sandbox, edition),
      ...others,
      provideRouter(pages, withComponentInputBinding()),
      provideRouterState(),
    ],
  });
  const harness = await RouterTestingHarness.create('/br/lista');
  harness.fixture.autoDetectChanges();
  const element = harness.fixture.nativeElement as HTMLElement;
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(/\s+/g, ' '));
  return { harness, element, texts };
}

it('lists the live matches by sport, and finds them by their teams', async () => {
  const { harness, element, texts } = await open(true);
  const matches = (await control<MatchJson[]>(sandbox, 'GET', 'matches')).filter(({ state }) => state.is_live);
  const football = matches.filter(({ sports_groups_ids: [sport] }) => sport === 1);
  await vi.waitFor(() => expect(texts('sports-group')).toContain(`Futebol ${football.length}`));

  await vi.waitFor(() => expect(TestBed.inject(SidebarSportsService).packages.length).toBeGreaterThan(0));
  const input = element.querySelector('input')!;
  const search = async (text: string) => {
    input.value = text;
    input.dispatchEvent(new Event('input'));
    await harness.fixture.whenStable();
    return texts('searchbox button, searchbox p');
  };
  const name = football[0]?.home?.[0] ?? '';
  expect(await search(name.slice(0, 2))).toEqual([]);
  expect(await search('xyz')).toEqual(['Não foram encontradas partidas']);
  expect(await search(name.toUpperCase())).toContainEqual(expect.stringMatching(`^\\d+ - \\d+ ?${name}`));
  element.querySelector<HTMLElement>('searchbox button')?.click();
  expect(input.value).toBe('');
  await vi.waitFor(() => expect(decodeURI(TestBed.inject(Router).url)).toMatch(/^\/br\/ao vivo\/única\/futebol\//));
});

it('asks again by itself on a terminal, where nobody would press a button', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval', 'Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const terminal: typeof classic = (address) => {
    const { environment, config } = classic(address);
    return { environment, config: { ...config, app: 'terminal' } };
  };
  const { element } = await open(false, terminal, provideHttpClientTesting());
  const server = TestBed.inject(HttpTestingController);
  const request = () => server.match(({ urlWithParams }) => urlWithParams.endsWith('/sports-groups/?parent_id=1'))[0];
  for (let failures = 0; failures < 3; failures++) {
    request()?.flush('', { status: 500, statusText: 'down' });
    await vi.advanceTimersByTimeAsync(2900);
    expect([request(), element.querySelector('load-failed')]).toEqual([undefined, null]);
    await vi.advanceTimersByTimeAsync(100);
  }
  expect(request()).toBeDefined();
});
