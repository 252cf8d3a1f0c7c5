import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TemporaryLimits } from '@modules/shared/models/user-balance';
import { UserQueries } from '@modules/shared/user/user-queries';
import { tap } from 'rxjs';
import { BetslipErrorComponent } from './betslip-error.component';
import { EError } from './betslip-error.enum';
import { ErrorsService } from './errors.service';

/** Warns signed-in users of temporary accounts before they have bet as much as they may. */
@Component({
  selector: 'account-temporary-limits',
  imports: [BetslipErrorComponent],
  template: `
    @if (isLoggedIn()) {
      <betslip-error [index]="eError.TemporaryAccountWarningThresholdExceeded">
        Você está próximo do limite máximo permitido em uma conta temporária. Caso ultrapasse esse limite, você deve
        completar o registro da sua conta, incluindo a verificação e o retorno positivo dos documentos enviados. Feito
        isso, você poderá fazer mais apostas.
      </betslip-error>
      <betslip-error [index]="eError.TemporaryAccountLimitThresholdExceeded">
        As contas temporárias têm limites de aposta de {{ limits()?.limit }} {{ currency() }}. Para efetuar esta aposta,
        finalize o processo de registro completo, incluindo a verificação de seus documentos.
      </betslip-error>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class AccountTemporaryLimitsComponent {
  private readonly user = inject(UserQueries);
  private readonly errors = inject(ErrorsService);

  protected readonly eError = EError;
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  protected readonly currency = toSignal(this.user.currency);
  protected readonly limits = toSignal(this.user.getTemporaryLimits().pipe(tap((limits) => this.updateErrors(limits))));

  private updateErrors(limits: TemporaryLimits | null): void {
    const isNear = !!limits && limits.currentLimit >= limits.limitWarningThreshold;
    const isReached = isNear && limits.currentLimit >= limits.limit;
    this.errors.keep(EError.TemporaryAccountWarningThresholdExceeded, isNear && !isReached);
    this.errors.keep(EError.TemporaryAccountLimitThresholdExceeded, isReached);
  }
}
