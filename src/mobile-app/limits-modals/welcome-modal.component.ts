import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Tells new players how they can protect themselves. */
@Component({
  selector: 'welcome-modal',
  imports: [ModalComponent],
  template: `
    <app-modal [isClosable]="false">
      <ng-container modal-title>Bem-vindo ao {{ brand }}</ng-container>
      <ng-container modal-content-type="standard">
        <div class="sb-modal__text">
          <p>Oferecemos ferramentas de proteção ao jogador.</p>
          <p>
            Se você quer configurar seus limites, visite&nbsp;<a
              href="/br/jogo-responsavel/"
              (click)="$event.preventDefault(); goToResponsibleGaming()"
              >jogo responsável</a
            >.
          </p>
        </div>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" [disabled]="sending.isSending()" (click)="close()">
            OK
          </button>
        </div>
      </ng-container>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeModalComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly brand = inject(EnvironmentHelper).environment.brandShortName;
  protected readonly sending = new FormSending();

  protected close(): void {
    this.acceptAnd(() => this.navigation.navigateToClosedModal());
  }

  protected goToResponsibleGaming(): void {
    this.acceptAnd(() => this.navigation.navigateToResponsibleGaming());
  }

  /** Nobody is held up because the answer wasn't recorded. */
  private acceptAnd(goOn: () => Promise<unknown>): void {
    this.sending
      .send(new FormGroup({}), () => this.authorization.acceptDepositSetLimitsTerms())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: () => void goOn(), error: () => void goOn() });
  }
}
