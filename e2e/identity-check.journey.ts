/*
 * Goes through the check of a passport by camera, on the documents page of a signed-in user. Both
 * journeys begin with open, which puts the page on a controllable clock, and then start, which
 * chooses the document and gets past the wait before the camera. The first takes both photos and
 * looks at what was sent; the second leaves halfway, by the button and by going back, and looks at
 * what is left of the camera.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

const CHECK = '/op/user/api/check-trubio/';

/** Starts the check of a passport, and skips the wait before the camera. */
async function start(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Choose document type' }).click();
  await page.getByRole('option', { name: 'Passaporte' }).click();
  await page.getByRole('button', { name: 'Iniciar Verificação' }).click();
  await skipWait(page);
  await page.getByRole('heading', { name: 'Passaporte', exact: true }).waitFor();
}

/**
 * The text has to be there first: a jump of the clock moves just the timers that have been set by
 * then, so an earlier one would leave the wait to run its full time.
 */
async function skipWait(page: Page): Promise<void> {
  await page.getByText('Please wait').waitFor();
  await page.clock.fastForward(5000);
}

/**
 * The clock is installed before the page loads, so that the page's timers are set on the clock
 * that skipWait moves.
 */
async function open() {
  const visit = await visitor(undefined, { user: 'beatriz' });
  await visit.page.clock.install();
  await visit.page.goto('/br/configurações/meus-documentos/');
  return visit;
}

it('proves by camera who the user is', async () => {
  const { page, sandbox } = await open();
  await start(page);
  await page.getByRole('button', { name: 'frente' }).click();
  await page.getByRole('button', { name: 'concluir' }).click();
  await skipWait(page);
  await page.getByRole('button', { name: 'rosto' }).click();
  await page.getByRole('button', { name: 'concluir' }).click();
  await page.getByRole('dialog').getByText('Suas fotos foram enviadas.').waitFor();
  await page.getByRole('button', { name: 'Fechar' }).click();
  await page.getByRole('button', { name: 'Iniciar Verificação' }).waitFor({ state: 'detached' });
  // Both photos together make one request.
  expect(await sandbox.countRequests(CHECK)).toBe(1);
  expect(await page.locator('[data-camera=on], #sdk-container').count()).toBe(0);
});

it('switches the camera off when the user closes it or goes back', async () => {
  const { page } = await open();
  const camera = page.locator('[data-camera=on]');
  await start(page);
  await camera.waitFor();
  await page.getByRole('button', { name: 'Fechar' }).click();
  await camera.waitFor({ state: 'detached' });

  await page.getByRole('link', { name: 'Cupom' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Meus documentos' }).click();
  await start(page);
  // Leaves by the history instead of the button, so the camera has to go off without a click on
  // anything in the check.
  await page.goBack();
  await camera.waitFor({ state: 'detached' });
  expect(await page.locator('#sdk-container').count()).toBe(0);
});
