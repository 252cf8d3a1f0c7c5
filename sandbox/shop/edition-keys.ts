import type { AppConfig } from '@environments';
import { keysOf } from './machine-keys';

/** Puts the keys of cashiers' phones and of developers' browsers into the records of an edition. */
export function withShopKeys({ environment, config }: AppConfig): AppConfig {
  const { app } = config;
  const { merchant, terminal } = environment;
  const phone = app.startsWith('mobile') ? keysOf('phone') : undefined;
  return {
    config,
    environment: {
      ...environment,
      merchant: {
        ...merchant,
        phonePublicKey: phone?.publicKey,
        // A browser's page is no place for it.
        phonePrivateKey: app === 'mobile-web' ? undefined : phone?.privateKey,
      },
      terminal: { ...terminal, developmentKey: app === 'terminal' ? keysOf('development').privateKey : undefined },
    },
  };
}
