/*
 * Takes push messages through a real browser: registering once for them, asking for permission on
 * a press, showing a message, and going on from an opened one. In the browser journeys a message
 * enters by the DevTools protocol and is read back from the service worker, while the phone
 * journey hands it to the scripted phone. Delivery has no moment that a test could wait for, so
 * the browser journeys repeat their whole action inside a poll.
 */
import type { Page } from 'playwright-core';
import { signIn, visitor } from './visitor';

/** Brings a push message to the page's service worker, as the outside service does. */
async function deliver(page: Page, message: object): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  // The listener has to stand before the domain is enabled, because enabling it reports the
  // registrations that already exist. A listener added later could miss that report, and the
  // delivery would wait for an id forever.
  const registrationId = new Promise<string>((resolve) =>
    browser.on('ServiceWorker.workerRegistrationUpdated', ({ registrations: [registration] }) => {
      // A report may come with an empty list; the promise then waits for the next one.
      if (registration) {
        resolve(registration.registrationId);
      }
    }),
  );
  await browser.send('ServiceWorker.enable');
  await browser.send('ServiceWorker.deliverPushMessage', {
    origin: `${new URL(page.url()).origin}/`,
    registrationId: await registrationId,
    data: JSON.stringify(message),
  });
}

/** Clicks the first message that the page's service worker shows. */
async function openFirstMessage(page: Page): Promise<void> {
  // The text is evaluated inside the worker, where `registration` is a global. Without a worker or
  // a shown message nothing happens and nothing fails, so callers have to try again.
  await page.context().serviceWorkers()[0]?.evaluate(`registration.getNotifications().then(([notification]) =>
    notification && dispatchEvent(new NotificationEvent('notificationclick', { notification })))`);
}

it('tells the operator once where push messages reach a signed-in browser, and shows them', async () => {
  const { page, origin, sandbox } = await visitor(undefined, { wholeBrowser: true });
  await page.context().grantPermissions(['notifications']);
  await signIn(page, 'marina');
  await page.goto('/br/');
  // The stored token shows that the first registration is through. The reload then starts the app
  // with that token in place, and the count of 1 at the end proves that it did not register again.
  await page.waitForFunction(() => localStorage.getItem('fcm_token'));
  await page.reload();
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
  // A worker that is just starting may miss the first message.
  const showMessage = async (): Promise<string | undefined> => {
    await deliver(page, { notification: { title: 'Gol!', body: '2 x 1' }, data: { url: `${origin}/br/ajuda/` } });
    return page.evaluate(async () => {
      const [message] = await (await navigator.serviceWorker.ready).getNotifications();
      return message && `${message.title} ${message.body} ${message.data.url}`;
    });
  };
  await expect.poll(showMessage).toBe(`Gol! 2 x 1 ${origin}/br/ajuda/`);
  expect(await sandbox.countRequests('/op/user/api/notifications/register/')).toBe(1);
});

it('asks for push messages with a press, also somebody who was signed in before the start', async () => {
  const { page } = await visitor(undefined, { wholeBrowser: true, user: 'marina' });
  // An init script runs before the page's own scripts, so the app meets the replaced permission
  // and question from its start.
  await page.addInitScript(() => {
    const questions: boolean[] = [];
    Object.assign(window, { questions });
    Object.defineProperty(Notification, 'permission', { value: 'default' });
    Notification.requestPermission = async () => {
      questions.push(navigator.userActivation.isActive);
      return 'denied';
    };
  });
  await page.goto('/br/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  const pressAndRead = async (): Promise<unknown> => {
    await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
    return page.evaluate(() => Reflect.get(window, 'questions') as unknown);
  };
  // The list only grows, so a question without a press (`[false]`) or a second one (`[true,
  // true]`) can never pass, however often the poll presses.
  await expect.poll(pressAndRead).toEqual([true]);
});

it('tells the open page which push message the user has opened', async () => {
  const { page, origin } = await visitor('/br/', { wholeBrowser: true });
  await page.context().grantPermissions(['notifications']);
  await page.evaluate(() => navigator.serviceWorker.ready);
  // The handle keeps the array alive in the page, and each `jsonValue()` reads what it holds by
  // then.
  const opened = await page.evaluateHandle(() => {
    const messages: unknown[] = [];
    navigator.serviceWorker.addEventListener('message', ({ data }) => messages.push(data.notification));
    return messages;
  });
  const url = `${origin}/br/ajuda/`;
  const showAndOpen = async (): Promise<unknown> => {
    await deliver(page, { notification: { title: 'Gol!' }, data: { url } });
    await openFirstMessage(page);
    return opened.jsonValue();
  };
  // Several rounds may have opened the message several times, so one matching entry is enough.
  await expect.poll(showAndOpen).toContainEqual({ title: 'Gol!', url });
});

it('leads from an opened push message to its page in the phone app, whatever was left open there', async () => {
  const { page, origin } = await visitor('/br/', { edition: 'android', user: 'marina' });
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'Apostas' }).click();
  await page.getByRole('dialog').getByText('Saque').first().waitFor();
  await page.evaluate((url) => window.scriptedPhone!.openNotification({ url }), `${origin}/br/ajuda/?utm=push`);
  // Playwright clicks only what nothing covers, so this press also proves that the bets dialog is
  // gone.
  await page.getByRole('button', { name: 'Quanto tempo demora um saque?' }).click();
  expect(new URL(page.url()).search).toBe('');
});
