import { config, type Config } from '@environments';

/** The app type under which the content service keeps this edition's files. */
export function getCmsAppType({ app, customEnvironment }: Config = config): string {
  const type = customEnvironment.overrideCmsAppType || app;
  if (type.includes('mobile')) {
    return 'mobile';
  }
  return type === 'tv' || type === 'authorization-bar' ? 'web' : type;
}

export function getConfigApp(): Config['app'] {
  return config.app;
}
