import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { launchOptions } from './browser-options';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the journeys reach the browsers that they share. */
    browsers: readonly string[];
  }
}

/** A browser draws all its pages in one thread, which has no time for more. */
const WORKERS_PER_BROWSER = 4;

/** Browsers for all journeys, of the light kind if the machine has it. */
export default async function startBrowsers(project: TestProject): Promise<() => Promise<unknown>> {
  const options = { ...launchOptions, executablePath: process.env['LIGHT_CHROME_BIN'] };
  const length = Math.ceil(project.config.maxWorkers / WORKERS_PER_BROWSER);
  const servers = await Promise.all(Array.from({ length }, () => chromium.launchServer(options)));
  project.provide(
    'browsers',
    servers.map((server) => server.wsEndpoint()),
  );
  return () => Promise.all(servers.map((server) => server.close()));
}
