/*
 * Gathers uncaught errors and requests to other hosts from a browser context.
 */
import type { BrowserContext } from 'playwright-core';

/** What no journey may cause, collected from all pages of one browser profile. */
export function collectFaults(context: BrowserContext): readonly string[] {
  // The caller gets this very array, which goes on growing, so it has to be read after the pages
  // have done their work.
  const faults: string[] = [];
  const checkHost = (address: string): void => {
    if (!staysHere(address)) {
      faults.push(`A request left this machine: ${address}`);
    }
  };
  context.on('weberror', (failure) => {
    const error = failure.error();
    faults.push(`Uncaught in the page: ${error.stack ?? error.message}`);
  });
  context.on('request', (request) => checkHost(request.url()));
  // Sockets are reported by each page and not by the context, so every new page gets a listener.
  context.on('page', (page) => page.on('websocket', (socket) => checkHost(socket.url())));
  return faults;
}

function staysHere(address: string): boolean {
  const { protocol, hostname } = new URL(address);
  // Addresses such as `data:` or `blob:` pass, as they reach no host. Of the others, `localhost`
  // and names like `app.localhost` pass.
  return !/^(http|ws)s?:$/.test(protocol) || hostname === 'localhost' || hostname.endsWith('.localhost');
}
