/*
 * Follows what stands at the head of a match page: score, statistics, video stream or a provider's
 * frame, depending on what the match offers and who is watching. The local visitMatch picks a live
 * match, patches its streams and integrations, and opens its page only then, so the first load
 * sees the patched state. Tests that need a prepared answer for that first load set things up by
 * themselves or reload. A stream counts as playing once the time of its video has moved past 0,
 * not when the element appears.
 */
import type { Page } from 'playwright-core';
import { comeBackUntil } from './come-back';
import { FOOTBALL, type Match } from './match-list';
import { type Offer, OFFERS } from './offers';
import { signInByPassword } from './sign-in-dialog';
import { visitor, type VisitorOptions } from './visitor';

const withoutStream = { enabled: false, countries: [], stream_provider: null };
const streamOf = (provider: string) => ({ enabled: true, countries: ['BR'], stream_provider: provider });
const statistics = (page: Page) => page.locator('visualizations').getByText('lsp-1');

async function visitMatch(isWanted: (match: Match) => boolean, changes: object, options?: VisitorOptions) {
  const { page, sandbox } = await visitor(undefined, options);
  const matches = (await sandbox.get<Match[]>('matches')).filter((match) => match.state.is_live && isWanted(match));
  // At least one wanted match must be live. The second is needed only by a test that uses other.
  const [match, other] = matches as [Match, Match];
  await sandbox.patch(`matches/${match.match_id}`, changes);
  // Returned as well, so that a test can move on to another match in the same browser, with
  // whatever the page has remembered there.
  const open = ({ match_id: id }: Match) => page.goto(`/br/match-quick/${id}`);
  await open(match);
  return { page, sandbox, match, other, open };
}

const isFootball = ({ sports_groups_ids: [sport] }: Match) => sport === FOOTBALL;
const isWarGame = ({ sports_groups_ids: [sport] }: Match) => sport === 61;

it('shows the statistics of a match until they are switched off, for later matches too', async () => {
  const changes = { streams: withoutStream, integrations: { livescorepro_id: 'lsp-1' } };
  const { page, sandbox, other, open } = await visitMatch(isFootball, changes);
  await statistics(page).waitFor();
  await page.getByRole('button', { name: 'Estatísticas' }).click();
  await page.locator('.scorebox__score').waitFor();
  expect(await statistics(page).count()).toBe(0);

  // The second match offers the same statistics, so seeing its score instead can only come from
  // the choice made at the first. One more press brings them back.
  await sandbox.patch(`matches/${other.match_id}`, changes);
  await open(other);
  await page.locator('.scorebox__score').waitFor();
  await page.getByRole('button', { name: 'Estatísticas' }).click();
  await statistics(page).waitFor();
});

it.each<Offer>(OFFERS)(
  'shows the score of a match to visitors, and plays its stream while they are signed in (edition $edition)',
  async ({ edition }) => {
    // Without an id for statistics, the score is all there is to see until the stream plays.
    const changes = { streams: streamOf('br'), integrations: { livescorepro_id: null } };
    const { page, sandbox } = await visitMatch(isFootball, changes, { edition });
    await page.locator('.scorebox__score').waitFor();
    await page.getByRole('button', { name: 'TV' }).click();
    // The stream's address is there before the app knows where its user is.
    await sandbox.post('answers', { address: '/op/user/user/info/', delay: 500 });
    await signInByPassword(page, 'marina');
    const time = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);
    // A video element can exist without playing, so its time is polled. While there is no video
    // yet, the locator itself waits for one.
    await expect.poll(time, { timeout: 15_000 }).toBeGreaterThan(0);
    await page.getByRole('button', { name: 'Veja & Aposte' }).waitFor();

    // The session ends in the sandbox alone; nothing is pressed in the page, which goes on showing
    // the stream until it asks for something.
    await sandbox.delete('accounts/marina/session');
    // Each return to the app asks for the balance, and so finds out.
    await comeBackUntil(page, async () => (await page.locator('video').count()) === 0);
    await page.locator('.scorebox__score').waitFor();
  },
);

it('plays a stream as soon as its provider answers again, however long that takes', async () => {
  const { page, sandbox, match } = await visitMatch(isFootball, { streams: withoutStream }, { user: 'marina' });
  // The page was opened without a stream, so nothing has asked the provider yet. Stream and
  // failures are both in place before the reload, and the page meets the failures at its first
  // request.
  await sandbox.patch(`matches/${match.match_id}`, { streams: streamOf('br') });
  // Four requests are refused and the fifth goes through, so the page has to keep trying beyond a
  // few attempts. The long timeout below leaves room for growing pauses between them.
  await sandbox.post('answers', { address: '/op/providers/streams/', status: 503, times: 4 });
  await page.reload();
  const time = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(time, { timeout: 30_000 }).toBeGreaterThan(0);
});

it('keeps a stream in sight that is scrolled away, until it is closed', async () => {
  const { page } = await visitMatch(isFootball, { streams: streamOf('bc') }, { edition: 'classic', user: 'marina' });
  const small = page.locator('.sb-iframe.is-fixed');
  await page.locator('video').waitFor();
  // The small form must be absent while the video is still in its place; only then does finding it
  // after the scroll mean something.
  expect(await small.count()).toBe(0);
  await page.locator('markets-row').nth(12).scrollIntoViewIfNeeded();
  await small.getByRole('button', { name: 'Fechar vídeo' }).click();
  await small.waitFor({ state: 'detached' });
});

it('asks for a deposit when the operator shows a stream only to users with money', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic', user: 'marina' });
  const match = (await sandbox.get<Match[]>('matches')).find((live) => live.state.is_live && isFootball(live))!;
  await sandbox.patch(`matches/${match.match_id}`, { streams: streamOf('br') });
  // The refusal has to be ready before the page is opened. That is why this test doesn't use
  // visitMatch, which opens the page itself.
  await sandbox.post('answers', {
    address: '/op/classic/_api/v1/offer/matches/tv-stream-v2/',
    status: 400,
    body: { status: 400, title: 'Empty wallet' },
  });
  await page.goto(`/br/match-quick/${match.match_id}`);
  await page.getByText('Faça um depósito para assistir a este jogo.').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'depósito', exact: true }).click();
  await page.waitForURL('/br/pagamentos/**');
});

it("offers to play in the phone's browser what can't play in the phone app", async () => {
  const { page, match } = await visitMatch(isFootball, { streams: streamOf('twitch') }, { edition: 'android' });
  await page.locator('.scorebox').waitFor();
  // The address gets a query of its own so that two things can be checked: closing the dialog
  // leaves it alone, and the phone's browser receives it along with the match.
  await page.goto(`${page.url()}?fromEsport=true`);
  const dialog = page.getByRole('dialog', { name: 'Stream not available' });
  const ask = () => page.getByRole('button', { name: 'Twitch' }).click();
  const opened = () => page.evaluate(() => window.scriptedPhone!.browser?.address);
  await ask();
  await dialog.getByText('Fechar', { exact: true }).click();
  await dialog.waitFor({ state: 'detached' });
  // Closing the dialog only declines: the address is the same and no browser has been opened,
  // hence undefined.
  expect([new URL(page.url()).search, await opened()]).toEqual(['?fromEsport=true', undefined]);
  await ask();
  await dialog.getByRole('button', { name: 'Open stream' }).click();
  await expect.poll(opened).toMatch(new RegExp(`/br/ao%20vivo/.*${match.match_id}\\?fromEsport=true$`));
});

it('shows what the data provider draws of an e-sports match', async () => {
  const { page } = await visitMatch(isWarGame, { integrations: { abios_enabled: true } });
  const frame = page.locator('iframe[name="liveTimeline"]');
  // The box is null as long as the frame isn't visible, which gives undefined here and lets the
  // poll go on until the height is 180.
  await expect.poll(async () => (await frame.boundingBox())?.height).toBe(180);
});
