/*
 * Drives the header and the strip of links below it through a real browser, as a visitor, a
 * signed-in user and the user of a shop's machine. A test gets its page from `visitor` or `kiosk`;
 * where the operator's answers matter, it first arranges them through `sandbox` and opens the
 * address afterwards, since a page that has loaded already would not ask again. The locator
 * helpers take the page and look nothing up until they are used, so they stay valid across reloads
 * and navigation. Waiting is done by locators and URLs; plain counts and measurements come only
 * after such a wait.
 */
import type { Page } from 'playwright-core';
import { coveredControls } from './covered-controls';
import { kiosk } from './kiosk';
import { MARKET_CHOICE } from './match-list';
import { visitor } from './visitor';

const header = (page: Page) => page.locator('.header');
const leftMenu = (page: Page) => page.locator('mobile-left-menu .side-menu');
const userMenu = (page: Page) => page.locator('mobile-profile-menu .side-menu');
/**
 * Without `exact` the name would match as a part of longer names too, ignoring case, and a second
 * button whose name contains "menu" would make the click ambiguous.
 */
const hamburger = (page: Page) => header(page).getByRole('button', { name: 'Menu', exact: true });

it('offers visitors sign-up, sign-in and the search', async () => {
  const { page } = await visitor('/br/ajuda?utm_source=radio');
  await header(page).getByRole('button', { name: 'Buscar' }).click();
  // The search is a step in the history: it adds its parameter beside `utm_source`, and going back
  // must remove only its own.
  await page.waitForURL('/br/ajuda?utm_source=radio&searchMatchesModal=true');
  await page.goBack();
  await page.waitForURL('/br/ajuda?utm_source=radio');

  await header(page).getByRole('button', { name: 'Cadastre-se' }).click();
  await page.waitForURL('/br/ajuda?utm_source=radio#modal-register');
  // A fresh load of another address drops the fragment, so the sign-up dialog can't cover the
  // button that is clicked next.
  await page.goto('/br/ajuda/');
  await header(page).getByRole('button', { name: 'log in' }).click();
  await page.getByRole('dialog', { name: 'Login' }).waitFor();
});

it('offers no sign-up in a country that the operator has closed it for, without a network either', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('remote-config', { registration_blockage: { countries: ['PL', 'BR'] } });
  // The round that answers 500 comes second and in the same browser, so it can rely on what the
  // first load has left there. Turned round, it would test a browser that has not yet heard of the
  // blocked countries.
  for (const status of [undefined, 500]) {
    await sandbox.post('answers', { address: '/op/remote-config', status });
    await page.goto('/br/ajuda/');
    // This also passes while the header has not been drawn at all. The click on the next line is
    // what proves that the header is there.
    await header(page).getByRole('button', { name: 'Cadastre-se' }).waitFor({ state: 'detached' });
    await header(page).getByRole('button', { name: 'log in' }).click();
    await page.getByRole('dialog', { name: 'Login' }).getByRole('button', { name: 'log in' }).waitFor();
    // A count does not wait, so it is taken once the dialog stands. It covers the whole page, and
    // the name ignores case, so a sign-up button inside the dialog would be found as well.
    expect(await page.getByRole('button', { name: 'cadastre-se' }).count()).toBe(0);
  }
});

it("shows one menu at a time, which closes by its entries, the page beside it, or the user's end", async () => {
  const { page } = await visitor('/br/', { user: 'marina' });
  await hamburger(page).click();
  await leftMenu(page).getByRole('link', { name: 'Ajuda' }).waitFor();
  await header(page).getByRole('button', { name: 'Marina' }).click();
  await userMenu(page).getByRole('button', { name: 'sair' }).waitFor();
  // Nothing has closed the left menu by hand: opening the other one must do it. The same is
  // checked the other way round below.
  await leftMenu(page).waitFor({ state: 'hidden' });

  await hamburger(page).click();
  await userMenu(page).waitFor({ state: 'hidden' });
  await leftMenu(page).getByRole('link', { name: 'Ajuda' }).click();
  await page.waitForURL('/br/ajuda/');
  await leftMenu(page).waitFor({ state: 'hidden' });

  await hamburger(page).click();
  await leftMenu(page).waitFor();
  // The point has to lie beside the open menu and within the window. A menu that reached as far as
  // x = 380 would take the click itself.
  await page.mouse.click(380, 400);
  await leftMenu(page).waitFor({ state: 'hidden' });

  await hamburger(page).click();
  // The focus is put on an entry first, so that Escape is pressed from inside the menu and the
  // return of the focus to the button can be seen afterwards.
  await leftMenu(page).getByRole('link', { name: 'Ajuda' }).focus();
  await page.keyboard.press('Escape');
  await leftMenu(page).waitFor({ state: 'hidden' });
  // Matches only when the button itself is the focused element, so keyboard users go on from where
  // they opened the menu.
  await hamburger(page).and(page.locator(':focus')).waitFor();

  await header(page).getByRole('button', { name: 'Marina' }).click();
  await userMenu(page).waitFor();
  // The session ends by an event on the document while the user menu is open, not by a click in
  // it. The menu has to go together with its user.
  await page.evaluate(() =>
    document.dispatchEvent(new CustomEvent('fromZvkMessage', { detail: { kind: 'didLogout' } })),
  );
  await header(page).getByRole('button', { name: 'log in' }).waitFor();
  // The body must also lose any class containing `mobile-menu`, which would otherwise outlast the
  // menu.
  await page.locator('body:not([class*=mobile-menu])').waitFor();
});

it('keeps the place of the money until it comes', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  // Held back before the page opens, so that the header is first drawn with no balance known.
  await sandbox.post('answers', { address: '/op/wallet/', hang: true, times: 9 });
  await page.goto('/br/ajuda/');
  await header(page).getByRole('link', { name: '+' }).waitFor();
  // A DOMRect has its numbers in getters of its prototype; `toJSON` makes a plain object of them
  // that can be passed out of the page and compared.
  const places = () =>
    header(page)
      .locator('.header__row :is(a, button)')
      .evaluateAll((controls) => controls.map((control) => control.getBoundingClientRect().toJSON()));
  const before = await places();
  await sandbox.post('answers/release');
  await header(page).getByText('250 BRL').waitFor();
  // Compares position and size of the controls in document order: one that is added, or moves by a
  // fraction of a pixel, fails the test.
  expect(await places()).toEqual(before);
});

it.each([undefined, 'ombrix'])('leaves each button its place beside a long balance (%s)', async (edition) => {
  const { page, sandbox } = await visitor(undefined, { edition, user: 'marina', size: '320x640' });
  // The parts add up to the whole, 1,184,567.89 + 50,000 = 1,234,567.89, and the header writes the
  // parts and the multiplier, which makes the text long for a window 320 pixels wide.
  const balance = { balance: 1_234_567.89, real_part: 1_184_567.89, bonus_part: 50_000, bonus_multiplier: 2 };
  await sandbox.put('accounts/marina', { balance, info: { rg_license_type: 'ukgc' } });
  await page.goto('/br/ajuda/');
  await header(page).getByText('(1,184,567.89 + 50,000.00) (X2)').waitFor();
  // The spans inside the link to the payments are measured too, because a long text can stick out
  // of a link whose own box is still in its place.
  const isFree = await header(page)
    .locator('.header__row :is(a, button, a[href*=pagamentos] span)')
    .evaluateAll((all) => {
      // Elements are kept with their boxes because a span lies within its link by nature;
      // `contains` excuses such pairs, and an element paired with itself. Others may share less
      // than one pixel in width or in height: boxes from 10 to 50 and from 49.5 to 90 pass, while
      // from 48 on they share 2 pixels and must not meet vertically.
      const boxes = all.map((element) => [element, element.getBoundingClientRect()] as const);
      return boxes.every(([element, { left, right, top, bottom }]) =>
        boxes.every(
          ([other, box]) =>
            element.contains(other) ||
            other.contains(element) ||
            Math.min(right, box.right) - Math.max(left, box.left) < 1 ||
            Math.min(bottom, box.bottom) - Math.max(top, box.top) < 1,
        ),
      );
    });
  expect(isFree).toBe(true);
});

it('writes all odds in the form chosen in the menu, also after a reload', async () => {
  const { page } = await visitor('/br/ao vivo/');
  const odds = page.locator('match-row .odds:not([disabled])').first();
  // Decimal odds such as 2 or 1.85. The later pattern wants a fraction, such as 17/20 for the same
  // 1.85.
  await expect.poll(() => odds.innerText()).toMatch(/^\d+(\.\d+)?$/);
  await hamburger(page).click();
  await leftMenu(page).getByRole('button', { name: 'formato das odds' }).click();
  await leftMenu(page).getByRole('button', { name: 'Fracional' }).click();
  await expect.poll(() => odds.innerText()).toMatch(/^\d+\/\d+$/);
  // Choosing a form leaves the menu open, unlike following one of its links.
  expect(await leftMenu(page).isVisible()).toBe(true);
  await page.reload();
  // The menu is not touched after the reload, so the form must come from what the browser has
  // kept.
  await expect.poll(() => odds.innerText()).toMatch(/^\d+\/\d+$/);
});

it('leads from the strip of the home page into the offer', async () => {
  const { page, sandbox } = await visitor();
  const strip = page.locator('.navbar');
  // The entry without a URL is there to be left out: its title is counted further down and must
  // not appear.
  await sandbox.put('content/top-navbar-custom-links', [
    { url: '', title: 'Nada', cssClasses: '' },
    { url: '/br/ao vivo?disciplineId=2', title: 'Tênis ao vivo', cssClasses: 'is-new' },
  ]);
  await page.goto('/br/');
  await strip.locator('.is-new', { hasText: 'Tênis ao vivo' }).click();
  // Only the query is compared, so it does not matter how the space in the path is encoded.
  await page.waitForURL((url) => url.searchParams.get('disciplineId') === '2');
  await strip.waitFor({ state: 'detached' });

  // The links fail for the first return to the home page, where the strip must still offer buttons
  // that lead to matches. By the second return the operator's own links have to be back.
  await sandbox.post('answers', { address: '/op/content/br/json/top-navbar-custom-links', status: 500 });
  await page.goBack();
  await strip.getByRole('button').first().click();
  await page.waitForURL(/\/br\/pre-jogos\/.+\/--\/\d+\/\d+\/\d+\/$/);
  await page.goBack();
  await strip.getByText('Tênis ao vivo').waitFor();
  expect(await strip.getByText('Nada').count()).toBe(0);
  await strip.getByRole('link', { name: 'Recomendado' }).click();
  await page.waitForURL('/br/pre-jogos/recommendations/');
});

it("leaves the choice of the market to whoever scrolls the list on a shop's machine", async () => {
  const { page } = await kiosk();
  await page.locator('match-row').first().waitFor();
  // An instant jump leaves no smooth scrolling under way that could move the controls while they
  // are examined.
  await page.evaluate(() => scrollTo({ top: 300, behavior: 'instant' }));
  await page.locator('.is-moved .header-strip').first().waitFor({ state: 'hidden' });
  expect(await coveredControls(page)).toEqual([]);
  // The click only goes through if the control itself receives it; a header strip still lying
  // above it would let the test time out.
  await page.locator(MARKET_CHOICE).first().click();
  await page.getByRole('dialog').waitFor();
});
