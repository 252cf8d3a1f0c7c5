import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Tells players when their limits begin anew, until they have read it. */
@Component({
  selector: 'parallel-limits-modal',
  imports: [ModalComponent],
  template: `
    <app-modal [isClosable]="false">
      <ng-container modal-title>Atualização importante na funcionalidade de limites</ng-container>
      <ng-container modal-content-type="standard">
        <div class="sb-modal__text">
          <p>
            Observe que, a partir de agora, os limites da sua conta de jogador (depósito, aposta, perdas e sessão de
            jogo) serão redefinidos da seguinte forma:
          </p>
          <ul>
            <li>O limite diário será redefinido à meia-noite</li>
            <li>O limite semanal será redefinido no domingo à meia-noite</li>
            <li>O limite mensal será redefinido à meia-noite do último dia do mês</li>
          </ul>
          <p>Você também recebeu esta atualização dos limites no seu endereço de e-mail registrado.</p>
        </div>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" [disabled]="sending.isSending()" (click)="confirm()">
            Compreendo que
          </button>
        </div>
      </ng-container>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParallelLimitsModalComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly sending = new FormSending();

  protected confirm(): void {
    this.sending
      .send(new FormGroup({}), () => this.authorization.parallelLimitsAccept())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => void this.goOn(),
        // The notice stays, and can be confirmed again.
        error: () => undefined,
      });
  }

  /** The next answer about the user opens what is due then. */
  private async goOn(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    this.authorization.refreshSession();
  }
}
