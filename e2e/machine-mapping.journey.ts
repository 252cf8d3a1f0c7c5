import { expect, it } from 'vitest';
import { kiosk, wait } from './kiosk';
import { visitor } from './visitor';

const MACHINE = { edition: 'terminal', size: '1080x1920' } as const;
const PAGE = '/br/configurar-mapeamento/';

it('maps a new kiosk, which signs itself in at once and prints the confirmation', async () => {
  const { page } = await visitor(`${PAGE}?machine=santa-aurora-2`, MACHINE);
  await page.getByText('Este terminal não está mapeado.').waitFor();
  await page.getByRole('button', { name: 'mapear', exact: true }).click();
  await page.getByText('O terminal foi mapeado.').waitFor();
  await page.getByRole('button', { name: 'fechar' }).last().click();
  await page.getByText('Autorizado.').waitFor();
  await page.getByText('Korvano Santa Aurora').waitFor();
  await page.locator('.header').getByText('saldo no terminal').waitFor();
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.printed.length), wait).toBe(1);
});

it('lets a developer emulate a terminal with keys of its own', async () => {
  const { page } = await visitor(`${PAGE}?machine=none&fakeApi=1`, MACHINE);
  await page.getByRole('button', { name: 'gerar', exact: true }).click();
  const privateKey = page.getByLabel('chave privada');
  await expect.poll(() => privateKey.inputValue()).toMatch(/^-----BEGIN RSA PRIVATE KEY-----/);
  await page.getByLabel('nome do terminal').first().fill('loja-nova');
  await page.getByLabel('nome do terminal').last().fill('loja-nova');
  const submit = async (button: string, text: string): Promise<void> => {
    await page.getByRole('button', { name: button, exact: true }).first().click();
    await page.getByText(text).waitFor();
    await page.getByRole('button', { name: 'fechar' }).last().click();
  };
  await submit('salvar', 'Os dados do terminal foram salvos.');
  await submit('mapear', 'O terminal foi mapeado.');
  await page.reload();
  await page.getByText('Autorizado.').waitFor();
  await page.getByText('loja-nova').first().waitFor();
});

it('keeps a kiosk to the sports, their leagues and their matches', async () => {
  const { page } = await kiosk('/br/pre-jogos/');
  await page
    .getByRole('link', { name: /Futebol/ })
    .first()
    .click();
  await page.waitForURL(/\/br\/pre-jogos\/futebol\/--\//);
  await page.goto('/br/ao vivo/única/futebol/--/1');
  await page.waitForURL('/br/ao vivo/');
});

it('leads a cashier whose phone is new to the page that maps it, and lets her in there', async () => {
  const { page } = await visitor(undefined, { edition: 'android', user: 'camila' });
  await page.goto('/br/ajuda/');
  await page.waitForURL(PAGE);
  await page.getByText('Este terminal não está mapeado.').waitFor();
  await page.getByRole('button', { name: 'mapear', exact: true }).click();
  await page.getByText('O terminal foi mapeado.').waitFor();
  await page.getByRole('button', { name: 'fechar' }).last().click();
  await page.getByText('Autorizado.').waitFor();
});
