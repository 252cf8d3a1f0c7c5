import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { MatchJson } from '@modules/shared/models/offer-json';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideRouterState } from '@store/router-state.providers';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { of } from 'rxjs';
import { CustomPageData, CustomPageItem } from './custom-page-events.service';
import { customPageRoutes } from './custom-page.routes';

let sandbox: Sandbox;

beforeAll(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterAll(() => sandbox.stop());

describe.each([
  { generation: 'second', edition: phoneBrowser, rows: 'match-row' },
  { generation: 'first', edition: classic, rows: 'match-item' },
])("an editor's page of the $generation generation", ({ edition, rows }) => {
  async function open(items?: (matches: readonly MatchJson[]) => readonly CustomPageItem[]) {
    const page = { name: 'Copas do fim de semana' } as CustomPageData;
    const pages: unknown[] = [];
    vi.spyOn(CmsService.prototype, 'getCustomPage').mockReturnValue(of(pages));
    TestBed.configureTestingModule({
      providers: [
        provideSandbox(sandbox, edition),
        provideRouter([
          { path: 'br/pagina-personalizada', children: customPageRoutes },
          { path: '**', children: [] },
        ]),
        provideRouterState(),
      ],
    });
    const matches = (await control<MatchJson[]>(sandbox, 'GET', 'matches')).filter(({ state }) => state.is_pre);
    if (items) {
      pages.push({ ...page, items: items(matches) });
    }
    const harness = await RouterTestingHarness.create('/br/pagina-personalizada');
    harness.fixture.autoDetectChanges();
    const element = harness.fixture.nativeElement as HTMLElement;
    const texts = (selector: string) =>
      [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(/\s+/g, ' '));
    return { matches, texts };
  }

  const leagueOf = ({ sports_groups_ids: ids }: MatchJson) => ids.at(-1)!;

  it('shows its leagues and their coming matches in the order of the editor', async () => {
    const chosen: number[] = [];
    const { matches, texts } = await open((coming) => {
      const leagues = [...new Set(coming.filter(({ sports_groups_ids: [id] }) => id === 1).map(leagueOf))];
      chosen.push(leagues[2]!, leagues[0]!);
      return [{ leagueId: chosen[0] }, { leagueId: 999_999 }, { leagueId: chosen[1] }];
    });
    const coming = chosen.map((id) => matches.filter((match) => leagueOf(match) === id));
    const counts = coming.map(({ length }) => String(length));
    await vi.waitFor(() => expect(texts('.sports-group__count')).toEqual(counts), 5000);
    expect(texts('h2')[0]).toBe('Copas do fim de semana');
    await vi.waitFor(() => {
      const shown = texts(rows);
      const places = coming.map((ofLeague) => shown.findIndex((row) => row.includes(ofLeague[0]!.home![0]!)));
      expect(places[0]).toBeGreaterThan(-1);
      expect(places[1]).toBeGreaterThanOrEqual(coming[0]!.length);
    }, 5000);
  });

  it.each<[string, (() => CustomPageItem[])?]>([['there is none'], ['it is empty', () => []]])(
    'says so when %s',
    async (_, items) => {
      const { texts } = await open(items);
      await vi.waitFor(() => expect(texts('h3')).toEqual(['não há eventos disponíveis']));
    },
  );
});
