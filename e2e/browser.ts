import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the journeys reach the browser that they share. */
    browser: string;
  }
}

/** One browser for all journeys. It finds no host but this machine, whatever a page asks for. */
export default async function startBrowser(project: TestProject): Promise<() => Promise<void>> {
  const server = await chromium.launchServer({
    executablePath: process.env['CHROME_BIN'],
    args: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost'],
  });
  project.provide('browser', server.wsEndpoint());
  return () => server.close();
}
