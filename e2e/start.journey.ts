/*
 * Watches the app start under good and bad conditions: style sheets that fail, services that stay
 * silent, code that doesn't arrive. Most tests open a visitor without an address, script the
 * sandbox's answers or begin to record requests, and load a page after that, since the first load
 * is what they are about. The later ones read the recorded file names to see what is loaded when,
 * and check the settings that each edition gets.
 */
import { visitor } from './visitor';

it('shows the start screen until every start-up style sheet has come, then the home page', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/base.css', status: 500 });
  // The two answers are used up in turn. The first request fails at once, the second is held and
  // fails on release, and the third gets the real sheet, which makes the three requests counted
  // below.
  await sandbox.post('answers', { address: '/base.css', status: 500, hang: true });
  // The load event would wait for the held style sheet, so the test goes on as soon as the
  // document is parsed.
  await page.goto('/', { waitUntil: 'domcontentloaded' });
  const startScreen = page.locator('.splash-loader');
  await startScreen.waitFor();
  await expect.poll(() => sandbox.countRequests('/base.css')).toBe(2);
  // The app's own header may not be there while a sheet is still missing.
  expect(await page.locator('mobile-top').count()).toBe(0);

  await sandbox.post('answers/release');
  await page.locator('mobile-top').waitFor();
  expect(await sandbox.countRequests('/base.css')).toBe(3);
  await startScreen.waitFor({ state: 'hidden' });
  expect(new URL(page.url()).pathname).toBe('/br/');
});

/** What the start waits for, or could. No more than six requests: the app's files share the browser's connections. */
const startServices = [
  'elements/',
  'user/',
  'remote-config',
  'content/br/json/mobile-cms-routes.json',
  'content/br/json/mobile-app-access-restrictions-content.json',
];

it('opens although the services that it asks at the start never answer', async () => {
  const { page, sandbox } = await visitor();
  for (const service of startServices) {
    // Enough answers for repeated questions to hang as well, so that no second attempt can save
    // the start.
    await sandbox.post('answers', { address: `/op/${service}`, hang: true, times: 100 });
  }
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
});

it('shows the start screen until the home page has its matches', async () => {
  // In a browser the start screen gives way after some seconds; the phone app waits as long as it takes.
  const { page, sandbox } = await visitor(undefined, { edition: 'android' });
  await sandbox.post('answers', { address: '/op/offer/matches/conference-view/', hang: true });
  await page.goto('/br/', { waitUntil: 'domcontentloaded' });
  // Attached is enough, as the placeholders needn't be visible while the start screen is up. They
  // show that the home page has begun and is waiting for its matches.
  await page.locator('matches-loading').first().waitFor({ state: 'attached' });
  expect(await page.locator('.splash-loader').isVisible()).toBe(true);
  await sandbox.post('answers/release');
  await page.locator('match-row').first().waitFor();
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
});

it("offers another try when the app's own code doesn't arrive", async () => {
  const { page, sandbox } = await visitor();
  // Fails a single request, so the press on the button below gets the code.
  await sandbox.post('answers', { address: '/main', status: 500 });
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  await page.getByText('Não foi possível carregar a página.').waitFor();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(await page.getByText('Não foi possível carregar a página.').count()).toBe(0);
});

it("loads a feature's code with its first page, and the e-sport icons in a file of their own", async () => {
  const { page } = await visitor();
  const scripts: string[] = [];
  // Keeps the name in front of an eight-character hash: "live.routes-AbCd1234.js" gives
  // "live.routes". Addresses that don't end this way add nothing.
  page.on('request', (request) => scripts.push(...(/[\w.-]+(?=-[\w-]{8}\.js$)/.exec(request.url()) ?? [])));
  const loaded = (name: RegExp): readonly string[] => scripts.filter((script) => name.test(script));

  await page.goto('/br/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await expect.poll(() => loaded(/icon/)).toHaveLength(1);
  // No routes file may have come before a feature is opened. The click below then brings the one
  // for live.
  expect(loaded(/routes$/)).toEqual([]);

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await expect.poll(() => loaded(/routes$/)).toEqual(['live.routes']);
  await page.locator('match-row').first().waitFor();
  // The first generation of the offer has lists of its own.
  expect(loaded(/matches-list|sport-matches|live-matches/)).toEqual([]);
});

it('loads the lists of the first generation while the app is on its way, in few files', async () => {
  const { page } = await visitor(undefined, { edition: 'classic' });
  const files: string[] = [];
  page.on('request', (request) => files.push(new URL(request.url()).pathname));
  await page.goto('/br/');
  await page.locator('match-item .odds').first().waitFor();

  // The session check marks the moment when the app itself is running. What stands before it in
  // the list was requested without waiting for the app.
  const appsFirstQuestion = files.indexOf('/op/user/user/check-session/');
  const lists = files.slice(0, appsFirstQuestion).filter((file) => /list|sport-matches/.test(file));
  expect(lists).toHaveLength(3);
});

// The host serves the title alone, and the edition decides which site is opened. The first case
// names none and gets the visitor's default.
it.each([
  { host: 'localhost', headless: false, api2: true },
  { host: 'classic.localhost', edition: 'classic', headless: false, api2: false },
  { host: 'headless.localhost', edition: 'headless', headless: true, api2: true },
])('serves the build on $host with settings of its own', async ({ edition, headless, api2 }) => {
  const { page, origin } = await visitor('/br/', { edition });
  const environment = await page.evaluate(() => window.appConfig?.environment);
  expect(environment).toMatchObject({ cmsHeadlessApiEnabled: headless, api2Enabled: api2 });
  expect(environment?.baseUrl.mobile).toBe(`${origin}/`);
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
});
