/*
 * Puts a small page into the site's frame and lets the two exchange messages, with the height of
 * the frame and the text inside it as evidence.
 */
import { visitor } from './visitor';

/**
 * The message is JSON inside an attribute, hence the escaped quotes. The script adds what it
 * receives to a list, where the test can read it as text.
 */
const shop = `
  <button onclick="parent.postMessage('{&quot;action&quot;:&quot;Resize&quot;,&quot;data&quot;:{&quot;height&quot;:900}}', '*')">Ver tudo</button>
  <ul></ul>
  <script>
    addEventListener('message', ({ data }) => (document.querySelector('ul').innerHTML += '<li>' + data + '</li>'));
  </script>`;

it('frames another page of the site, which can resize itself and learns who is signed in', async () => {
  const { page } = await visitor(undefined, { user: 'marina' });
  await page.route('**/loja.html', (route) => route.fulfill({ contentType: 'text/html', body: shop }));
  await page.goto('/br/website?page=/loja.html&height=300');
  const element = page.locator('page-home iframe');
  const frame = page.frameLocator('page-home iframe');
  await frame.getByText('{"action":"loaded","data":{}}').waitFor();
  await frame.getByText('{"action":"authorizationChanged","data":{"isLoggedIn":true}}').waitFor();
  // The height starts as the address gives it and becomes 900 only through the message of the
  // button.
  expect((await element.boundingBox())?.height).toBe(300);
  await frame.getByRole('button').click();
  await expect.poll(async () => (await element.boundingBox())?.height).toBe(900);
});
