import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { launchOptions } from './browser-options';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the journeys reach the browser that they share. */
    browser: string;
  }
}

/** One browser for all journeys, of the light kind if the machine has it. */
export default async function startBrowser(project: TestProject): Promise<() => Promise<void>> {
  const server = await chromium.launchServer({ ...launchOptions, executablePath: process.env['LIGHT_CHROME_BIN'] });
  project.provide('browser', server.wsEndpoint());
  return () => server.close();
}
