import '@modules/core/api/terminal/terminal-host';
import { networkPrinters } from './network-printers';

/** Whether the page has a way to any printer. */
export function mayPrint(): boolean {
  return !!window.TerminalPrint || !!networkPrinters();
}
