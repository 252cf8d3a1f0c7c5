/*
 * Searches the list of shops and checks that list and map stay in step, and that the list works
 * without the map. The map's script is held back or failed through the sandbox, which has to be
 * arranged before the page asks for it.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

/**
 * Reads what is there at once, without waiting, so callers poll it. The names may carry white
 * space around them.
 */
const cities = (page: Page) => page.locator('.city').allTextContents();

it('finds shops by city and province, and shows them on the map', async () => {
  const { page } = await visitor('/br/kr-locations');
  await page.getByTitle('3', { exact: true }).first().waitFor();
  await page.getByPlaceholder('Nome da cidade').fill('kra');
  await expect.poll(async () => (await cities(page)).map((name) => name.trim())).toEqual(['Kraków']);

  await page.getByRole('button', { name: 'Províncias' }).click();
  // Without exact, options that merely contain this name would match too, and a click refuses more
  // than one match.
  await page.getByRole('option', { name: 'Pomorskie', exact: true }).click();
  await expect
    .poll(async () => (await cities(page)).map((name) => name.trim()))
    .toEqual(['Gdańsk', 'Bydgoszcz', 'Szczecin']);
  // Choosing a province clears the city, so the two searches don't add up.
  expect(await page.getByPlaceholder('Nome da cidade').inputValue()).toBe('');

  const shop = page.getByRole('button', { name: 'ul. Portowa 2' });
  await shop.click();
  await expect.poll(() => shop.getAttribute('aria-pressed')).toBe('true');
  await page.getByTitle('Loja').last().click();
  await page.locator('.map-stand-in-info', { hasText: 'Gdańsk' }).getByText('ul. Portowa 2').waitFor();
  // Opening a shop on the map takes back the choice made in the list.
  await expect.poll(() => shop.getAttribute('aria-pressed')).toBe('false');

  // Fetches the form instead of clicking the link, to check its status and type directly.
  const form = await page.request.get((await page.getByRole('link', { name: 'aqui' }).getAttribute('href')) ?? '');
  expect([form.status(), form.headers()['content-type']]).toEqual([200, 'application/pdf']);
});

it('lists the shops while the map is silent, and offers another try when it fails', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('answers', { address: '/op/providers/maps.js', hang: true });
  await page.goto('/br/localidades-da-kr');
  await page.getByPlaceholder('Nome da cidade').fill('gda');
  // The script is still held back here, so both the search and the choice of a shop have to work
  // without a map.
  await page.getByRole('button', { name: 'ul. Portowa 2' }).click();
  await sandbox.post('answers/release');
  await page.getByTitle('Loja').first().waitFor();

  await sandbox.post('answers', { address: '/op/providers/maps.js', status: 502 });
  await page.reload();
  await page.getByText('Não foi possível carregar o mapa.').waitFor();
  // The failure was planned for one request and used up by the reload, so this try gets the
  // script, without loading the page again.
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await page.getByTitle('Loja').first().waitFor();
  await page.getByPlaceholder('Nome da cidade').fill('xyz');
  await page.getByText('Nenhuma loja encontrada').waitFor();
});
