import type { AppConfig } from '../src/environments';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser of the brand "ombrix", whose match pages offer boosted odds. */
export function ombrix(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  const sheets = [`${origin}/base.css`, `${origin}/theme-ombrix.css`];
  return {
    environment,
    config: {
      ...config,
      brand: 'ombrix',
      customEnvironment: { mobileOnStartupCSS: { production: sheets, development: sheets } },
    },
  };
}
