/*
 * Shows the parts of the user's balance, each beside a fixed label. Details come from
 * AuthorizationService, pass through prepareBalanceData and end in a signal; a change of bonuses
 * serves as the trigger for asking again.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map, startWith } from 'rxjs';
import { BalanceData, prepareBalanceData } from './balance-data';
import { BonusChangesService } from './bonus-changes.service';

/**
 * The second entry must be a key of BalanceData, so a part renamed there no longer compiles here.
 */
const LABELS: readonly (readonly [label: string, part: Exclude<keyof BalanceData, 'currency'>])[] = [
  ['Salto total', 'totalBalance'],
  ['Balanço real', 'realBalance'],
  ['Saldo de bônus', 'bonusBalance'],
  ['Saldo multiplicador', 'savedWin'],
  ['Bônus em espera', 'bonusQueueSum'],
  ['Saldo disponível para saque', 'withdrawableBalance'],
  ['Aguardando retiradas', 'awaitingWithdrawals'],
];

/** The user's balance, split into its parts. */
@Component({
  selector: 'profile-details',
  imports: [DecimalPipe, LoadStateComponent],
  providers: [Loader],
  templateUrl: './profile-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'panel' },
})
export class ProfileDetailsComponent {
  private readonly authorization = inject(AuthorizationService);

  protected readonly labels = LABELS;
  /**
   * Thanks to startWith the trigger fires on subscription, before any bonus has changed. The
   * signal is undefined until the first balance arrives.
   */
  protected readonly balanceData = toSignal(
    inject(Loader).follow(
      () => this.authorization.getDetails().pipe(map(prepareBalanceData)),
      inject(BonusChangesService).changed$.pipe(startWith(undefined)),
    ),
  );
}
