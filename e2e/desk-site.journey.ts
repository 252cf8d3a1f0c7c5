/*
 * Opens the site in a wide window as its web edition and checks what differs there from a phone:
 * content, sign-in, documents, scanned bets and the choice of language. Each test has a visitor of
 * its own, and sets content or edition before it opens the page that shows them.
 */
import { changeEdition } from './change-edition';
import { signInByPassword, userButton } from './sign-in-dialog';
import { address, visitor } from './visitor';

const DESK = { edition: 'web', size: '1280x800' } as const;

it('has content, a sign-in and promotions of its own at a desk, and names the site for phones', async () => {
  const { page, origin, sandbox } = await visitor(undefined, DESK);
  await sandbox.put('content/web-promotions', [{ title: 'Maio', description: 'Só no computador', active: true }]);
  await page.goto('/br/promocoes/');
  // A phone leaves out what has no text for it.
  await page.getByRole('heading', { name: 'Só no computador' }).waitFor();
  // The heading is on the page by now, so its content has been fetched, and none of it by the
  // names for phones.
  expect(await sandbox.countRequests('/op/content/br/json/mobile-')).toBe(0);
  const phones = page.locator('link[rel="alternate"][media="only screen and (max-width: 640px)"]');
  // The phone's address is this origin without its "web." and with no slash at the end, although
  // the page was opened with one. It is polled, as the link may be set after the heading appears.
  await expect.poll(() => phones.getAttribute('href')).toBe(origin.replace('web.', '') + '/br/promocoes');

  // The games ask guests to sign in, and then stay.
  await page.getByRole('link', { name: 'Virtual', exact: true }).click();
  await page.locator('login-button').getByRole('dialog').waitFor();
  // The path of the games stays in the address while the sign-in is open, which is why they are
  // still there afterwards.
  expect(address(page)).toMatch(/^\/br\/esportes-virtuais\/.*\(modal:login\)/);
  await signInByPassword(page, 'marina');
  await userButton(page, 'Marina').waitFor();
  // The greeting comes from inside the frame, so the game itself has learnt of the sign-in.
  await page.frameLocator('#master-iframe').getByText('Olá, Marina!').waitFor();
});

it('keeps documents on their own page at a desk, and shows a scanned bet above the list of bets', async () => {
  const { page } = await visitor('/br/configurações/meus-documentos', { ...DESK, user: 'marina' });
  await page.getByRole('heading', { name: 'DOCUMENTO DE IDENTIDADE' }).waitFor();
  expect(address(page)).toBe('/br/configurações/meus-documentos/');

  // Asked from within the page, so that the request carries the cookies of the user who is signed
  // in there. The uuid is what gets typed, and the id is what the dialog shows.
  const { uuid, id } = await page.evaluate(async () => {
    const answer = await fetch('/op/betslips/paginated/?limit=50', { headers: { device: 'web' } });
    return ((await answer.json()) as { data: [{ uuid: string; id: number }] }).data[0];
  });
  await page.goto('/br/(modal:qrcode-scanner)');
  await page.getByLabel('código do bilhete').fill(uuid);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').getByText(String(id)).first().waitFor();
  // The scanner has left the address, and the dialog of the bet adds nothing to it.
  expect(address(page)).toBe('/br/minhas-apostas/');
});

it('shows languages as flags at a desk', async () => {
  const { page } = await visitor(undefined, DESK);
  // The footer of the headless content service holds them.
  await changeEdition(page, { cmsHeadlessApiEnabled: true });
  await page.goto('/br/ajuda/');
  const flag = page.locator('cms-footer').getByRole('link').and(page.locator('[href="/en"]')).getByRole('img');
  // The natural width is 0 until a picture has loaded, and stays 0 if it fails, so an image
  // element alone is not enough.
  await expect.poll(() => flag.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});
