import { isObject } from '@modules/shared/helpers/pure-utils';

/** Hands on what one half of a provider's game tells the half on the other screen, and no other window message. */
export function relayLeapMessage(screen: 'lower' | 'upper', { data }: MessageEvent<unknown>, send: () => void): void {
  if (isObject(data) && data['toScreen'] === screen && String(data['type']).startsWith('LEAP_')) {
    send();
  }
}
