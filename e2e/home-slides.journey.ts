/*
 * Tests the slides with offers at the top of the home page: whom they are meant for, how they
 * move, what they open, and that they don't push the odds about. Most tests run for the default
 * edition and for `headless`, which take their offers from different addresses and in different
 * shapes, so contents are put in place for both. The helpers read the slide that is shown or
 * measure the tabs below the slides; comparing two such readings tells whether something has
 * moved.
 */
import type { Locator, Page } from 'playwright-core';
import { breakDown, setHidden } from './page-conditions';
import { signIn, visitor } from './visitor';

const FILE = '/op/content/br/json/mobile-slider.json';
const HEADLESS_FILE = '/op/headless/api/data-user/';

/**
 * Includes the slides out of sight, so it tells that offers have come, not which one is shown.
 */
const slides = (page: Page) => page.locator('.slider-slide');
/** The slide in the middle: the others can't be reached, once they have a place. */
const shownSlide = (page: Page) => page.locator('.slider-slide:not([inert])').filter({ visible: true });
/**
 * Reading a text needs exactly one match: two reachable slides at once are an error here, not a
 * choice of the first.
 */
const shownTitle = (page: Page) => shownSlide(page).locator('h3').innerText();
const tabs = (page: Page) => page.locator('page-home .tab-bar');

/** Where the tabs and the odds below them stand, once the start screen has gone. */
async function positionOfOdds(page: Page): Promise<number> {
  await page.locator('match-row').first().waitFor();
  // A trial click does all the checks of a click without clicking. It waits until the tab stands
  // still and nothing covers it, so the position is not measured under the start screen.
  await tabs(page).getByRole('button').first().click({ trial: true });
  return top(tabs(page));
}

async function top(element: Locator): Promise<number> {
  return (await element.boundingBox())!.y;
}

/** With a finger, to the left. */
async function swipe(page: Page, element: Locator): Promise<void> {
  // The finger moves along shares of the width at half the height: on an element 360 pixels wide
  // at x = 0 it goes from 288 over 180 to 72.
  const { x, y, width, height } = (await element.boundingBox())!;
  // Playwright's own touchscreen only taps, so the movement is sent through the DevTools protocol,
  // which needs Chromium.
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: share === undefined ? [] : [{ x: x + width * share, y: y + height / 2 }],
    });
  await touch('touchStart', 0.8);
  await touch('touchMove', 0.5);
  await touch('touchMove', 0.2);
  // No share means no touch points, as the protocol demands for the end of a touch.
  await touch('touchEnd');
}

async function titles(page: Page): Promise<string[]> {
  // A title that occurs on several slides counts once, and the order of first appearance is kept.
  return [...new Set(await page.locator('.slider-slide h3').allTextContents())];
}

it.each([
  [undefined, 'Bônus de boas-vindas', 'Falta só o depósito', {}],
  ['classic', 'Bônus de boas-vindas', 'Falta só o depósito', {}],
  ['headless', 'Bônus de boas-vindas', 'Para o Clube VIP', { roles: ['vip'] }],
])('begins with the offers that are meant for this visitor (%s)', async (edition, forGuests, forRafael, info) => {
  const { page } = await visitor('/br/', { edition });
  // Polled until the offers have come. Only then does it mean something that the other title is
  // not among them.
  await expect.poll(() => titles(page)).toContain(forGuests);
  expect(await titles(page)).not.toContain(forRafael);
  await signIn(page, 'rafael', info);
  // The offers on the page were chosen for a guest; the reload has them chosen anew for the user
  // who is now signed in.
  await page.reload();
  await expect.poll(() => titles(page)).toContain(forRafael);
  expect(await titles(page)).not.toContain(forGuests);
});

it.each([undefined, 'headless'])(
  'moves on by itself and by hand, and rests in the background (%s)',
  async (edition) => {
    const { page } = await visitor('/br/', { edition });
    await slides(page).first().waitFor();
    const first = await shownTitle(page);
    // Nothing is pressed here: the slides must move on by themselves.
    await expect.poll(() => shownTitle(page)).not.toBe(first);

    await setHidden(page, true);
    const resting = await shownTitle(page);
    // The pause has to be longer than the time between two moves, or the slides would seem to rest
    // even if they didn't.
    await page.waitForTimeout(6000);
    expect(await shownTitle(page)).toBe(resting);
    await setHidden(page, false);

    if (edition === 'headless') {
      const before = await shownTitle(page);
      await page.getByRole('button', { name: 'próxima oferta' }).click();
      // Read once, without polling: the buttons must change the slide at once, and a poll could
      // take the slides' own movement for their effect.
      expect(await shownTitle(page)).not.toBe(before);
      await page.getByRole('button', { name: 'oferta anterior' }).click();
      expect(await shownTitle(page)).toBe(before);
    }
    const before = await shownTitle(page);
    await swipe(page, page.locator('.main-slider'));
    // A longer limit would leave more room for the slides' own movement to pass for the swipe.
    await expect.poll(() => shownTitle(page), { timeout: 2000 }).not.toBe(before);
  },
);

it('leads where an offer leads', async () => {
  const { page } = await visitor('/br/');
  await shownSlide(page).click();
  await page.waitForURL('/br/pre-jogos/**');
});

it.each([undefined, 'headless'])(
  'shows the conditions of an offer whole when they are pressed (%s)',
  async (edition) => {
    const { page, sandbox } = await visitor(undefined, { edition });
    // "Até 30 dias." stands only at the very end, after five repetitions, so finding it in the
    // dialog shows that the text was not cut.
    const terms = `<p>${'Para maiores de 18 anos, com depósito mínimo de 50 BRL. '.repeat(5)}Até 30 dias.</p>`;
    const offer = { terms, image: '', background: '', buttons: [] };
    // The same offer in both shapes: here the words are `header` and `text`, below they are
    // `title` and `subtitle`. Each edition finds the one it reads.
    await sandbox.put('content/mobile-slider', [{ ...offer, header: 'Bônus', text: 'O dobro.', href: '/br/ajuda' }]);
    const home = [{ ...offer, title: 'Bônus', subtitle: 'O dobro.' }];
    await sandbox.put('content/api/data-user', { mainSliders: { home } });
    await page.goto('/br/');
    await page.locator('.slider-slide__terms').first().waitFor();
    await positionOfOdds(page);
    const dialog = page.getByRole('dialog', { name: 'Bônus' });
    // `undefined` stands for a click, the others for keys. The space is a string that is not
    // empty, so it counts as true below and becomes a key press like Enter.
    for (const key of [undefined, 'Enter', ' ']) {
      // One moves away by itself now and then.
      await page
        .locator('.slider-slide__terms')
        .first()
        .evaluate((element, pressed) => {
          const options = { key: pressed, bubbles: true, cancelable: true };
          element.dispatchEvent(pressed ? new KeyboardEvent('keydown', options) : new MouseEvent('click', options));
        }, key);
      await dialog.getByText('Até 30 dias.').waitFor();
      await dialog.getByRole('button', { name: 'Fechar' }).click();
      await dialog.waitFor({ state: 'hidden' });
    }
    // The offer has a link of its own to the help page; pressing its conditions must not follow
    // it.
    expect(new URL(page.url()).pathname).toBe('/br/');
  },
);

it.each([
  [undefined, FILE],
  ['headless', HEADLESS_FILE],
])('moves no odds when the offers come late, are none, or fail (%s)', async (edition, address) => {
  const { page, sandbox } = await visitor(undefined, { edition });
  // Leaves the home page and returns within the app. That opens the page anew without a reload,
  // which is when the room for the slides is decided again.
  const comeBack = async () => {
    await page.getByRole('link', { name: 'eSport', exact: true }).click();
    await page.locator('page-home').waitFor({ state: 'detached' });
    await page.locator('.header .sb-icon-logo').click();
    return positionOfOdds(page);
  };
  // Late
  await sandbox.post('answers', { address, hang: true });
  await page.goto('/br/');
  // Measured while the answer is held back: this is the place of the tabs with the room kept free,
  // which later measurements are compared with.
  const withRoom = await positionOfOdds(page);
  await sandbox.post('answers/release');
  await slides(page).first().waitFor();
  expect(await top(tabs(page))).toBe(withRoom);

  // None, and late: the room stays until the page is opened anew.
  await sandbox.put('content/mobile-slider', []);
  await sandbox.put('content/api/data-user', { mainSliders: { home: [] } });
  await sandbox.post('answers', { address, hang: true });
  await page.reload();
  expect(await positionOfOdds(page)).toBe(withRoom);
  // Proves that the page did ask and was still waiting when it was measured. Had it asked
  // elsewhere, the unchanged position would say nothing.
  const { count } = await sandbox.get<{ count: number }>(`requests?address=${address}`);
  expect(count).toBeGreaterThan(0);
  await sandbox.post('answers/release');
  // Attached, not visible: an element without slides may have no size.
  await page.locator(edition ? 'cms-main-slider.is-empty' : 'mobile-slider').waitFor({ state: 'attached' });
  expect(await top(tabs(page))).toBe(withRoom);
  // The room takes 136 pixels: tabs that stand at 300 with it stand at 164 without it.
  const withoutRoom = withRoom - 136;
  expect(await comeBack()).toBe(withoutRoom);

  // Failing at once: no room from the first sight on.
  await breakDown(page, address);
  await page.reload();
  // The same position as on the return above, here after a full load, because a failed request
  // leaves nothing to keep room for.
  expect(await positionOfOdds(page)).toBe(withoutRoom);
});

it('shows the other offers when the match of one is out of reach', async () => {
  const { page } = await visitor();
  // Broken before the page opens, so the offer that needs a match can't get it on the first load
  // either.
  await breakDown(page, '/op/offer/matches/?', '/op/offer/matches/primary-column-markets/');
  await page.goto('/br/');
  await expect
    .poll(() => titles(page))
    .toEqual(['Rodada do Planalto', 'Aposte antes do apito', 'Bônus de boas-vindas']);
});

it.each([undefined, 'headless'])(
  'shows the words of its offers whole on the narrowest phones (%s)',
  async (edition) => {
    const { page } = await visitor('/br/', { edition, size: '320x640' });
    // With no slides yet the list of cut texts would be empty, and the check would pass before
    // there was anything to measure.
    await shownSlide(page).waitFor();
    // A line more is higher than that.
    const cut = () =>
      slides(page)
        .locator('h3, h4')
        .evaluateAll((texts) =>
          texts
            .filter((text) => text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 8)
            .map((text) => text.textContent),
        );
    // A heading is listed by its text when it is wider than its box or more than 8 pixels higher:
    // 48 in a box of 24 is reported, 30 is not.
    await expect.poll(cut).toEqual([]);
  },
);
