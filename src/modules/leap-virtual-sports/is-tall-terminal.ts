import { config } from '@environments';

/** Such a terminal shows the games of outside providers as a phone does. */
export function isTallTerminal(): boolean {
  return config.app === 'terminal' && window.innerHeight > 1600;
}
