import type { AppConfig } from '@environments';
import type { Origin } from './phone-browser';

/** Addresses of the sandbox, its keys, and hosts that nobody can have. */
const sandboxValue = /\/op(\/|$)|sandbox|\.example(?![\w.-])/i;

/** What settings for production still have from the sandbox, or lack because of it: a line for each. */
export function sandboxRemains({ environment, config }: AppConfig, origin: Origin): readonly string[] {
  const { name, gatewaysUrl } = environment;
  // Those of other brands are never asked for.
  const elementsBundleUrls = { [config.brand]: config.elementsBundleUrls[config.brand] };
  return [
    ...(name === 'production'
      ? []
      : [`environment.name: "${name}" takes pictures from devAssetsUrl, "production" doesn't`]),
    ...(gatewaysUrl.paymentIconApi.startsWith(`${origin}/`)
      ? ['environment.gatewaysUrl.paymentIconApi: has the address of the app, which then hears no word of the provider']
      : []),
    ...textsOf({ environment, config: { ...config, elementsBundleUrls } })
      .filter(([path, text]) => path !== 'environment.name' && sandboxValue.test(text.replace(origin, '')))
      .map(([path, text]) => `${path}: ${text}`),
  ];
}

/** Each text of a record with the path that leads to it. */
function textsOf(record: object, path = ''): [path: string, text: string][] {
  return Object.entries(record).flatMap(([key, value]: [string, unknown]) => {
    if (typeof value === 'string') {
      return [[path + key, value]];
    }
    return typeof value === 'object' && value ? textsOf(value, `${path}${key}.`) : [];
  });
}
