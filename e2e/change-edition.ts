import type { Page } from 'playwright-core';

/** Gives the edition other settings, in pages opened from now on. */
export async function changeEdition(page: Page, changes: Readonly<Record<string, object>>): Promise<void> {
  await page.addInitScript((settings) => {
    Object.defineProperty(window, 'appConfig', {
      configurable: true,
      set: (value: { readonly environment: Record<string, object> }) => {
        Object.entries(settings).forEach(([name, record]) => Object.assign(value.environment[name]!, record));
        Object.defineProperty(window, 'appConfig', { value });
      },
    });
  }, changes);
}
