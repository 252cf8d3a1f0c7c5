/**
 * The app's service worker shows push messages, and does nothing else: pages and files always come from the network, so
 * a new build is there at the next reload. Each page introduces itself with "INITIALIZE_FCM"; messages come without it.
 */

self.addEventListener('install', () => self.skipWaiting());

// Without this the first page would take part only after a reload.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('push', (event) => {
  const { notification, data, fcmOptions } = event.data?.json() ?? {};
  const payload = { url: fcmOptions?.link, ...notification, ...data };
  const { title = '', body, icon } = payload;
  event.waitUntil(self.registration.showNotification(title, { body, icon, data: payload }));
});

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(open(event.notification.data));
});

/** An open page comes to the front and learns of the message; else the address of the message opens. */
async function open(notification) {
  const clients = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  const page = clients.find(({ frameType }) => frameType === 'top-level');
  if (page) {
    page.postMessage({ action: 'PUSH_NOTIFICATION_CLICK', notification });
    await page.focus();
  } else {
    await self.clients.openWindow(isWebAddress(notification.url) ? notification.url : '/');
  }
}

function isWebAddress(address) {
  return /^https?:\/\//i.test(address ?? '');
}
