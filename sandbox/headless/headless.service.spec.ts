/*
 * Tests the content service over HTTP against a real sandbox: which queries it accepts, what it
 * serves, and how a test can replace that. Each test starts a sandbox of its own in `beforeEach`
 * and stops it afterwards. `browser.control` changes the contents, and `browser.ask` and
 * `browser.json` then read them as the app would.
 */
import { Sandbox, startSandbox } from '../start-sandbox';
import { Browser } from '../testing/browser';

/**
 * Complete for most addresses; the old data also wants a country, which the tests add themselves.
 */
const query = 'productType=sportsbook&device=mobile&locale=br';
let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Port 0 lets the system pick a free one, so the browser has to take the address from the
  // started sandbox.
  sandbox = await startSandbox({ port: 0 });
  browser = new Browser(sandbox.address, {});
});

afterEach(() => sandbox.stop());

// The refusals come from a missing country and a missing device. The 404 comes from a promotion
// name that has no route.
it.each([
  [`api/data-user/?${query}`, 200],
  [`api/sb-deprecated-data?${query}&country=BR`, 200],
  [`api/sb-deprecated-data?${query}`, 400],
  ['api/data-user/?productType=sportsbook&locale=br', 400],
  [`api/statics-configurable-standard/faq?${query}`, 200],
  [`api/statics-promotion-details/nada?${query}`, 404],
])('answers %s with %i', async (path, status) => {
  expect((await browser.ask(`/op/headless/${path}`)).status).toBe(status);
});

it('refuses the device header', async () => {
  // The query is complete, so only the header can cause the refusal.
  const response = await browser.ask(`/op/headless/api/data-user/?${query}`, { headers: { device: 'mobile' } });

  expect(response.status).toBe(400);
});

it('holds the old content files under their camel-case names', async () => {
  await browser.control('PUT', 'content/mobile-help-v2', { questions: [] });

  // The file `mobile-help-v2` comes back as `helpV2`. `toMatchObject` ignores further keys, but
  // the arrays must have exactly these lengths.
  expect(await browser.json(`/op/headless/api/sb-deprecated-data?${query}&country=BR`)).toMatchObject({
    helpV2: { questions: [] },
    eSportsData: { esports: [{ sportId: 61 }, { sportId: 62 }, { sportId: 63 }, { sportId: 64 }] },
    languages: [{ languages: ['br', 'en'] }],
  });
});

it('gives a test its own documents and redirections', async () => {
  await browser.control('PUT', 'content/api/statics-configurable-standard/faq', { content: [] });
  await browser.control('PUT', 'redirections', { '/br/velho/': '/br/novo' });

  // `toEqual` shows that the new contents replace the built-in ones entirely and aren't merged
  // with them.
  expect(await browser.json(`/op/headless/api/statics-configurable-standard/faq?${query}`)).toEqual({ content: [] });
  expect(await browser.json(`/op/headless/api/301-redirections-map?${query}`)).toEqual({ '/br/velho/': '/br/novo' });
});

it('takes a contact form only when it is complete', async () => {
  const send = async (data: object): Promise<number> => {
    const response = await browser.ask(`/op/headless/api/statics-help-contact-form?${query}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ data }),
    });
    return response.status;
  };
  const form = { title: 'Saque', name: 'Marina', email: 'marina@korvano.example', message: 'Quando chega?' };

  expect(await send(form)).toBe(200);
  // An empty text counts as missing, just like an absent field.
  expect(await send({ ...form, message: '' })).toBe(400);
});
