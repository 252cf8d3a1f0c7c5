import type { AppConfig } from '@environments';
import { ombrix as brand } from './brands/ombrix';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser of the brand "ombrix", with boosted odds at its matches, and a free game. */
export function ombrix(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin, brand);
  return { config, environment: { ...environment, betOnActionFreeToPlayEnabled: true } };
}
