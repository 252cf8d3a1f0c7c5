/*
 * Drives a browser through the terms and the special rules. The first test reaches sections by the
 * fragment of an address, by the list of sections and by a link inside the text, and measures
 * where a heading comes to rest. The second narrows the rules to one sport and widens them again.
 */
import { address, visitor } from './visitor';

it('brings a section of the terms below the header, by the list of sections and by an address', async () => {
  const { page } = await visitor('/br/termos-e-condicoes/#apostas');
  const top = (title: string) =>
    page.getByRole('heading', { name: title }).evaluate((heading) => Math.round(heading.getBoundingClientRect().top));
  const header = await page.locator('.header__row').evaluate((row) => row.getBoundingClientRect().bottom);
  // With a header that ends at 64, tops from 64 to 103 pass. A top of 63 would lie under the
  // header.
  const isBelowHeader = (title: string) => top(title).then((y) => y >= header && y < header + 40);
  await expect.poll(() => isBelowHeader('3. Apostas')).toBe(true);

  const choose = async (title: string) => {
    await page.getByRole('button', { name: 'Navegação adicional' }).click();
    await page.getByRole('link', { name: title }).click();
  };
  await choose('2. Depósitos e saques');
  await expect.poll(() => isBelowHeader('2. Depósitos e saques')).toBe(true);
  expect(address(page)).toBe('/br/termos-e-condicoes/principal/#depositos');

  // The address already ends in #depositos here, so choosing the same section again has to scroll
  // although the address stays as it is.
  await page.evaluate(() => scrollTo(0, 0));
  await choose('2. Depósitos e saques');
  await expect.poll(() => isBelowHeader('2. Depósitos e saques')).toBe(true);

  await page.getByRole('link', { name: 'política de reembolso' }).click();
  await page.getByRole('heading', { name: 'Apostas anuladas' }).waitFor();
});

it('shows the rules of one sport', async () => {
  const { page } = await visitor('/br/termos-e-condicoes/regras-especiais', { edition: 'headless' });
  await page.getByRole('button', { name: 'Escolha uma modalidade' }).click();
  await page.getByRole('option', { name: 'Tênis' }).click();
  await page.getByRole('heading', { name: 'Futebol' }).waitFor({ state: 'detached' });
  await page.getByText('Valem junto com as regras gerais').waitFor();
  // The button now bears the name of the chosen sport.
  await page.getByRole('button', { name: 'Tênis' }).click();
  await page.getByRole('option', { name: 'Show all' }).click();
  await page.getByRole('heading', { name: 'Futebol' }).waitFor();
});
