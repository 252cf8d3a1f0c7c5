/*
 * Checks the classes and the country that the page puts on its body, first for an anonymous
 * visitor and then for a signed-in test account, and how the header reacts to scrolling.
 */
import { signIn, visitor } from './visitor';

interface RequestLog {
  readonly requests: readonly { readonly headers: Readonly<Record<string, string | undefined>> }[];
}

it('marks the page with the country, the session, a test account and the scrolled header', async () => {
  const { page, sandbox } = await visitor('/br/');
  const body = page.locator('body');
  await page.locator('body.sb-anonymous[data-country=br]').waitFor();
  expect(await body.getAttribute('class')).not.toMatch(/is-uk|sb-loggedin/);

  const { requests } = await sandbox.get<RequestLog>('requests?address=/op/user/');
  // Compares with a list of the same length, so each recorded request has to carry the header.
  expect(requests.map(({ headers }) => headers['device'])).toEqual(requests.map(() => 'mobile'));

  // The matches have to be there first, as an empty page might be too short to scroll.
  await page.locator('match-row').first().waitFor();
  await page.locator('.header:not(.is-moved)').waitFor();
  // A single pixel is enough to count as scrolled.
  await page.evaluate(() => window.scrollTo(0, 1));
  await page.locator('.header.is-moved').waitFor();
  await page.evaluate(() => window.scrollTo(0, 0));
  await page.locator('.header:not(.is-moved)').waitFor();

  await signIn(page, 'marina', { country_ip: 'GB', isTest: true });
  await page.reload();
  await page.locator('body.sb-loggedin.sb-testing-account.is-uk[data-country=gb]').waitFor();
  expect(await body.getAttribute('class')).not.toContain('sb-anonymous');
});
