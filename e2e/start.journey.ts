import { visitor } from './visitor';

it.each([
  { host: 'localhost', headless: false, api2: true },
  { host: 'classic.localhost', edition: 'classic', headless: false, api2: false },
  { host: 'headless.localhost', edition: 'headless', headless: true, api2: true },
])('serves the build on $host with settings of its own', async ({ edition, headless, api2 }) => {
  const { page, origin } = await visitor('/br/', { edition });
  const environment = await page.evaluate(() => window.appConfig?.environment);
  expect(environment).toMatchObject({ cmsHeadlessApiEnabled: headless, api2Enabled: api2 });
  expect(environment?.baseUrl.mobile).toBe(`${origin}/`);
});
