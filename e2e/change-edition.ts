import type { AppConfig, Environment } from '@environments';
import type { Page } from 'playwright-core';

/** Gives the edition other settings, in all windows opened or loaded from now on. Of a record only those named change. */
export async function changeEdition(
  page: Page,
  changes: Readonly<Partial<Record<keyof Environment, unknown>>>,
): Promise<void> {
  await page.context().addInitScript((settings) => {
    Object.defineProperty(window, 'appConfig', {
      configurable: true,
      set: ({ config, environment }: AppConfig) => {
        const known: Readonly<Record<string, unknown>> = { ...environment };
        const changed = Object.entries(settings).map(([name, setting]) => [
          name,
          typeof setting === 'object' ? Object.assign({}, known[name], setting) : setting,
        ]);
        const value = { config, environment: { ...environment, ...Object.fromEntries(changed) } };
        Object.defineProperty(window, 'appConfig', { value });
      },
    });
  }, changes);
}
