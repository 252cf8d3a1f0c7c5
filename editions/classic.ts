import type { AppConfig } from '../src/environments';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser with the first-generation offer, betslips and system calls. */
export function classic(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  return {
    config,
    environment: {
      ...environment,
      api2Enabled: false,
      gatewaysUrl: { ...environment.gatewaysUrl, sportsBookApiV2Betslips: '', sportsBookApiV2System: '' },
    },
  };
}
