/*
 * Hands in proof of address in several ways: too large, with an answer that gets lost, and with
 * one that is late. The section of that document is looked up by its heading, and the locator
 * finds it anew after each change of page. Another test comes to the same page from a betslip that
 * is blocked.
 */
import { openBetslip, pick, player } from './betslip';
import { signIn, visitor } from './visitor';

it('hands in a document, and says in its box why a file is refused', async () => {
  const { page, sandbox } = await visitor('/br/configurações/meus-documentos', { user: 'beatriz' });
  // On a phone the general address of the documents leads to a page of its own.
  await page.waitForURL('/br/configurações/meus-documentos-celular/');
  const section = page.locator('section', { has: page.getByRole('heading', { name: 'COMPROVANTE DE ENDEREÇO' }) });
  // The file is nothing but zeros, for only its name, type and size matter here. 6,000,000 bytes
  // are above 5 MB even when a megabyte is counted as 1,048,576 bytes, which makes 5,242,880.
  const choose = (name: string, size: number) =>
    section
      .getByLabel('COMPROVANTE DE ENDEREÇO')
      .setInputFiles({ name, mimeType: 'application/pdf', buffer: Buffer.alloc(size) });
  await section.getByText('recusado').waitFor();

  await choose('conta.pdf', 6_000_000);
  await section.getByRole('button', { name: 'aceitar' }).click();
  await section.getByText('O arquivo passa de 5MB.').waitFor();
  await section.getByText('adding file conta.pdf').waitFor();
  await section.getByRole('button', { name: 'cancelar' }).click();

  await choose('conta.pdf', 1_000);
  // The upload takes effect although its answer is a 502. The page cannot know whether the file
  // arrived, and then finds the document under review without a second try.
  await sandbox.post('answers', { address: '/op/user/user/upload_document/', carriedOut: 'first', status: 502 });
  await section.getByRole('button', { name: 'aceitar' }).click();
  await section.getByText('Não sabemos se o documento chegou.').waitFor();
  await section.getByText('em análise').waitFor();
  // Accepting the same file once more is allowed after a doubtful end, and this time the answer
  // arrives.
  await section.getByRole('button', { name: 'aceitar' }).click();
  await page.getByRole('dialog').getByText('Seu documento foi enviado com êxito.').waitFor();
  await page.getByRole('button', { name: 'fechar', exact: true }).click();
  await section.getByText('em análise').waitFor();
  // The refusal of the large file must not outlast the success of the small one.
  expect(await section.getByText('O arquivo passa de 5MB.').count()).toBe(0);

  await section.getByRole('button', { name: 'ver mais' }).click();
  // The file was sent twice and may have more than one row.
  await page.getByRole('row', { name: 'conta.pdf' }).first().waitFor();
});

it('shows the documents to whom the betslip asks for them', async () => {
  const { page, matches } = await player({});
  await signIn(page, 'marina', { ukgc_restricted_player: true, verified: false });
  // The account has just been changed, and the reload lets the app start with its new state.
  await page.reload();
  await pick(page, matches[0]!);
  await openBetslip(page);
  await page.getByRole('button', { name: 'Suas apostas estão temporariamente bloqueadas.' }).click();
  await page.waitForURL('/br/configurações/meus-documentos-celular/');
  // The betslip has to make way, or it would lie over the documents.
  await page.locator('betslip-panel .betslip').waitFor({ state: 'detached' });
});

it('shows on return that a file is still on its way, and then that it was handed in', async () => {
  const { page, sandbox } = await visitor('/br/configurações/meus-documentos', { user: 'beatriz' });
  const section = page.locator('section', { has: page.getByRole('heading', { name: 'COMPROVANTE DE ENDEREÇO' }) });
  const file = { name: 'luz.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(1_000) };
  await section.getByLabel('COMPROVANTE DE ENDEREÇO').setInputFiles(file);
  // The upload gets no answer until the release below, which keeps it under way while the user
  // looks elsewhere.
  await sandbox.post('answers', { address: '/op/user/user/upload_document/', hang: true });
  await section.getByRole('button', { name: 'aceitar' }).click();
  await section.getByText('file is processed').waitFor();
  // Moves within the running app. Loading the address afresh would end the request along with the
  // page.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/ajuda'));
  // Once the section is gone, what appears after the way back has been built anew and must know of
  // the upload from elsewhere.
  await section.waitFor({ state: 'detached' });
  await page.goBack();
  await section.getByText('file is processed').waitFor();
  await sandbox.post('answers/release');
  await page.getByRole('dialog').getByText('Seu documento foi enviado com êxito.').waitFor();
  await section.getByText('luz.pdf').waitFor();
});
