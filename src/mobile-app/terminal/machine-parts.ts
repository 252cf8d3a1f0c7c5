import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { TerminalAuthorizationService } from '@modules/user-manager/services/machines/terminal-authorization.service';
import type { DeviceParts } from './load-device-parts';
import { MachineFrameComponent } from './machine-frame.component';

export const machineParts: DeviceParts = {
  providers: [
    { provide: AuthorizationService, useExisting: TerminalAuthorizationService },
    { provide: TERMINAL_MONEY, useExisting: MoneyDepositService },
  ],
  frame: MachineFrameComponent,
};
