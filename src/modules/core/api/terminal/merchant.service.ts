import { Injectable } from '@angular/core';
import './terminal-host';

/** A shop's cashier at work. */
@Injectable({ providedIn: 'root' })
export class MerchantService {
  /** Opens the cash drawer, where the terminal's host has one. */
  pullOutCashbox(): void {
    window.TerminalFiscalDrawerOpen?.();
  }
}
