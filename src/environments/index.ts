import { AppConfig } from './app-config';
import { Config } from './config.model';
import { Environment } from './environment.model';

function readAppConfig(): AppConfig {
  const appConfig = window.appConfig;
  if (!appConfig) {
    throw new Error('app-config.js has not been loaded: the app does not know which edition it is.');
  }
  return deepFreeze(appConfig);
}

function deepFreeze<T extends object>(record: T): T {
  for (const value of Object.values(record)) {
    if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
      deepFreeze(value);
    }
  }
  return Object.freeze(record);
}

const appConfig = readAppConfig();

export const environment: Environment = appConfig.environment;
export const config: Config = appConfig.config;

export type { AppConfig } from './app-config';
export type * from './brand.model';
export type * from './config.model';
export type * from './environment.model';
export { Registrations } from './registrations.enum';
