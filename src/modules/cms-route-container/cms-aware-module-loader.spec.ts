/*
 * Runs the loader against a stubbed fetch and compares the paths of the resulting routes. The
 * cases cover a good file with broken entries in it, files that fail in several ways, and editions
 * that ask for no file.
 */
import { TestBed } from '@angular/core/testing';
import { config, environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { CmsAwareModuleLoader } from './cms-aware-module-loader';

/**
 * The "cms-site" row is the template that the loader copies for each added page; "ajuda" stands
 * for the app's own pages.
 */
const table: AppRoutes = [
  { path: 'ajuda', children: [] },
  { path: 'cms-site', children: [] },
];
/**
 * Has no icon, so the test can see the empty string that takes its place.
 */
const entry = { path: 'novidades', urlToFetch: '/op/content/novidades', withMainFrame: true, label: 'Novidades' };

describe('CmsAwareModuleLoader', () => {
  const fetched = vi.fn<typeof fetch>();

  // The error log is silenced and also counted by the first test.
  beforeEach(() => {
    vi.stubGlobal('fetch', fetched.mockReset());
    vi.spyOn(console, 'error').mockReturnValue();
  });
  // The failure cases switch to fake timers, which would otherwise reach into the next test.
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    vi.useRealTimers();
  });

  async function load(): Promise<(string | undefined)[]> {
    const routes = await TestBed.inject(CmsAwareModuleLoader).load(async () => table);
    return routes.map(({ path }) => path);
  }

  it('puts the editors’ pages in front of the table and reads their file once', async () => {
    // Each of the four breaks in its own way: no object, an empty path, a leading slash, no
    // address to fetch.
    const broken = [null, { path: '', urlToFetch: '/a' }, { path: '/b', urlToFetch: '/b' }, { path: 'c' }];
    fetched.mockResolvedValue(new Response(JSON.stringify([...broken, entry, { path: 'a/b', urlToFetch: '/a' }])));

    // A slash inside a path is allowed, so "a/b" stays; the order of the file is kept.
    expect(await load()).toEqual(['novidades', 'a/b', 'ajuda', 'cms-site']);
    const [first, second] = await TestBed.inject(CmsAwareModuleLoader).load(async () => table);
    // toEqual passes over undefined properties, so this asks for the entry's values without its
    // path.
    expect(first?.data).toEqual({ ...entry, path: undefined, icon: '' });
    expect(second?.data).toMatchObject({ label: '', icon: '' });
    // The second load above has to make do with what the first one fetched.
    expect(fetched).toHaveBeenCalledOnce();
    expect(fetched.mock.calls[0]?.[0]).toBe('http://localhost/op/content/br/json/mobile-cms-routes.json');
    expect(console.error).toHaveBeenCalledTimes(broken.length);
  });

  it.each<[string, () => Promise<Response>]>([
    ['is missing', async () => new Response('[]', { status: 404 })],
    ['is broken', async () => new Response('<html>')],
    ['is no list', async () => new Response('{}')],
    ['cannot be reached', () => Promise.reject(new TypeError('offline'))],
    ['never answers', () => new Promise(() => undefined)],
  ])('opens the app without those pages when the file %s', async (_, answer) => {
    vi.useFakeTimers();
    fetched.mockImplementation(answer);
    // Not awaited yet: the clock has to move first, or the case that never answers would hang.
    const paths = load();
    // Five seconds of fake time have to be enough for the loader to give up waiting.
    await vi.advanceTimersByTimeAsync(5000);
    expect(await paths).toEqual(['ajuda', 'cms-site']);
  });

  it.each([
    { environment: { ...environment, cmsHeadlessApiEnabled: true }, config },
    { environment, config: { ...config, app: 'web' } },
    { environment, config: { ...config, app: 'terminal-top-display' } },
  ])('asks for no file in an edition without such pages', async (edition) => {
    // Has to come before load, which creates the service. Laying the edition over a real helper
    // keeps its other members.
    TestBed.overrideProvider(EnvironmentHelper, { useValue: Object.assign(new EnvironmentHelper(), edition) });
    expect(await load()).toEqual(['ajuda', 'cms-site']);
    expect(fetched).not.toHaveBeenCalled();
  });
});
