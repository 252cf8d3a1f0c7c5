import type { AppConfig } from '@environments';
import { android } from './android';
import { classic } from './classic';
import { headless } from './headless';
import { ombrix } from './ombrix';
import { Origin, phoneBrowser } from './phone-browser';
import { display, terminal } from './terminal';
import { tv } from './tv';
import { authBar, web } from './web';

/** The editions by the first name of the host that serves them: "classic" for "classic.localhost". */
const editions: Readonly<Record<string, (origin: Origin) => AppConfig>> = {
  android,
  'auth-bar': authBar,
  classic,
  display,
  headless,
  ombrix,
  terminal,
  tv,
  web,
};

export const editionNames: readonly string[] = Object.keys(editions);

/** The records of the edition that a host name stands for; any other host serves the phone browser's. */
export function editionFor(hostName: string, origin: Origin): AppConfig {
  const [name = ''] = hostName.toLowerCase().split('.');
  const edition = Object.hasOwn(editions, name) ? editions[name] : undefined;
  return (edition ?? phoneBrowser)(origin);
}
