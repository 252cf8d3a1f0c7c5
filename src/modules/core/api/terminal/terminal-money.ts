import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';

/** The customer's cash, as the betslip has to know it. */
export interface TerminalMoney {
  /** What can be bet. */
  readonly availableMoney$: Observable<number>;
  /** Whether there is anything to bet with. */
  readonly terminalHasDeposit$: Observable<boolean>;
  /** No bet may take any of it meanwhile, and no game. */
  readonly isPayingOut$: Observable<boolean>;
  readonly isPayingOut: boolean;
}

/** Only shops' machines take cash; nothing stands here elsewhere. */
export const TERMINAL_MONEY = new InjectionToken<TerminalMoney | null>('TERMINAL_MONEY', {
  providedIn: 'root',
  factory: () => null,
});
