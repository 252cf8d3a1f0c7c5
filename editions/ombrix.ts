import type { AppConfig } from '@environments';
import { ombrix as brand } from './brands/ombrix';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser of the brand "ombrix", with boosted odds at its matches, and a free game. */
export function ombrix(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  const sheets = [`${origin}/base.css`, `${origin}/theme-ombrix.css`];
  return {
    environment: { ...environment, betOnActionFreeToPlayEnabled: true },
    config: {
      ...config,
      ...brand,
      customEnvironment: { mobileOnStartupCSS: { production: sheets, development: sheets } },
    },
  };
}
