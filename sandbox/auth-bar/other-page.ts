import { FastifyRequest } from 'fastify';
import { readFile } from 'node:fs/promises';

const barHost = /^auth-bar\./i;
const appPath = /^\/(br|en)(?=[/?]|$)/;
const appScript = /<script src="(?!\/)([^"]+)" type="module"><\/script>/g;

/** On the bar's host the app has its pages below "/br/" alone. All others are the operator's own, with the bar at the top. */
export function isOtherPage(hostname: string, address: string): boolean {
  return barHost.test(hostname) && !appPath.test(address);
}

/** The edition that a page asks for; on the bar's host it hangs on the page. */
export function editionHost({ hostname, headers }: FastifyRequest): string {
  const page = headers.referer?.replace(/^\w+:\/\/[^/]+/, '') ?? '';
  return barHost.test(hostname) && !isOtherPage(hostname, page) ? 'web' : hostname;
}

/** A page of the operator's magazine. It carries the same scripts as the app's own page. */
export async function otherPage(appPage: string): Promise<string> {
  const page = await readFile('sandbox/auth-bar/magazine.html', 'utf8');
  const scripts = Array.from(
    appPage.matchAll(appScript),
    ([, file]) => `<script src="/${file}" type="module"></script>`,
  );
  return page.replace('</body>', () => `${scripts.join('')}</body>`);
}
