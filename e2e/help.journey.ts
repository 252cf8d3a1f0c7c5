/*
 * Goes through the help pages: questions and answers, the live chat, and the form that writes to
 * the support. The tests that depend on the operator's content or on the user's country set these
 * before they open the page. Requests are counted at the sandbox where the page alone can't show
 * whether something was loaded or sent.
 */
import { signIn, visitor } from './visitor';

const HELP = '/op/content/br/json/mobile-help-v2.json';

it('answers a question, and tells the live chat who is there also when the help page has been left', async () => {
  const { page } = await visitor('/br/ajuda/', { user: 'marina' });
  const answer = page.getByText('Pix: até 10 minutos');
  await page.getByRole('button', { name: 'Quanto tempo demora um saque?' }).click();
  await answer.waitFor();
  await page.getByRole('button', { name: 'Quanto tempo demora um saque?' }).click();
  await answer.waitFor({ state: 'hidden' });

  await page.getByRole('button', { name: 'chat online' }).click();
  const chat = page.getByRole('dialog', { name: 'Chat' });
  await chat.getByText('Olá, Marina Sampaio Duarte!').waitFor();
  await page.getByRole('link', { name: 'todas as perguntas' }).click();
  await page.waitForURL('/br/perguntas frequentes/');
  await chat.waitFor();

  // Logs out through the app's own router, without a new load: after a load the old chat would be
  // gone anyway, and its removal would prove nothing.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/ao vivo(modal:logout)'));
  await chat.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Chat', exact: true }).click();
  // The chat that is opened after the logout must not greet the former user.
  await chat.getByText('Olá, visitante!').waitFor();
});

it('speaks of missing questions only when there are none', async () => {
  const { page, sandbox } = await visitor();
  const nothing = page.getByText('Não ha descrição');
  await sandbox.post('answers', { address: HELP, hang: true });
  await page.goto('/br/ajuda/');
  await page.locator('help-page preloader').waitFor();
  // The preloader shows that the page is up and still waiting; without that wait the count would
  // be 0 on a blank page as well.
  expect(await nothing.count()).toBe(0);
  await sandbox.post('answers/release');
  await page.getByText('Quanto tempo demora um saque?').waitFor();

  await sandbox.put('content/mobile-help-v2', {});
  await page.reload();
  await nothing.waitFor();
});

it('offers no chat to visitors from the Netherlands', async () => {
  const { page, sandbox } = await visitor();
  await signIn(page, 'marina', { country_ip: 'NL' });
  await page.goto('/br/ajuda/');
  await page.getByText('Quanto tempo demora um saque?').waitFor();
  // An absent chat passes at once, so the question is awaited first as a sign that the page has
  // been drawn.
  await page.locator('chat-online-v2').waitFor({ state: 'detached' });
  expect(await page.getByRole('link', { name: 'enviar e-mail' }).getAttribute('href')).toMatch(/^mailto:/);
  // Hiding the chat is not enough: its script must not have been requested either.
  expect(await sandbox.countRequests('/op/providers/scripts/track.js')).toBe(0);
});

it('takes a message to the support', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/', { edition: 'headless' });
  const messages = () => sandbox.countRequests('/op/headless/api/statics-help-contact-form', 'POST');
  const send = page.getByRole('button', { name: 'Send message' });
  // Sent empty on purpose. The count of one at the end shows that this attempt never reached the
  // server.
  await send.click();
  await page.getByText('email field is required').waitFor();

  await page.getByRole('button', { name: 'Choose topic' }).click();
  await page.getByRole('option', { name: 'Payment services' }).click();
  await page.getByLabel('Nome').fill('Marina Duarte');
  await page.getByLabel('E-mail').fill('marina@example.test');
  await page.getByLabel('Message', { exact: true }).fill('Fiz um Pix às 15:40.');
  // The sum changes nothing but the text, so it is read from the page: "3 + 4" yields "3" and "4",
  // and "7" is filled in. Both are converted first, as adding the strings would give "34".
  const [, first, second] = /(\d+) \+ (\d+)/.exec((await page.getByText('Enter the result').textContent()) ?? '') ?? [];
  await page.getByLabel('Enter the result').fill(String(Number(first) + Number(second)));
  await send.click();
  await page.getByText('Thank you for your message.').waitFor();
  expect(await messages()).toBe(1);
});
