import { Config } from './config.model';
import { Environment } from './environment.model';

/** What `app-config.js` leaves on the window before the app's own script runs. */
export interface AppConfig {
  readonly environment: Environment;
  readonly config: Config;
}

declare global {
  interface Window {
    appConfig?: AppConfig;
  }
}
