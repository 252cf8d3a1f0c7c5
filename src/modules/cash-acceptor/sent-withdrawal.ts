import '@modules/core/api/terminal/terminal-host';
import { isObject } from '@modules/shared/helpers/pure-utils';

const KEY = 'sentWithdrawal';

/**
 * The money of a withdrawal whose voucher hasn't come yet; 0 without one. The host keeps it, so a page that is loaded
 * anew meanwhile knows what has become of the money.
 */
export function readSentWithdrawal(): number {
  try {
    const kept: unknown = JSON.parse(String(window.TerminalLoad?.(KEY)));
    return (isObject(kept) && Number(kept['sum'])) || 0;
  } catch {
    return 0;
  }
}

export function writeSentWithdrawal(sum: number): void {
  window.TerminalSave?.(KEY, JSON.stringify({ sum }));
}
