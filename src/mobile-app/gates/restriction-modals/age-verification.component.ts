/*
 * Shows the question for the age and passes a signal on through UserQueries when the user leaves
 * it. Both ways out emit on checkPlaceBetAfterLogin$, but only the button records the notice as
 * seen and goes on to the documents page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { AGE_NOTICE, setNoticeSeen } from '@modules/user-manager/services/session/session-notices';

/** Asks Dutch users to prove their age. A bet that waits for them is placed when they leave the question. */
@Component({
  selector: 'age-verification',
  imports: [ModalComponent],
  template: `
    <app-modal cssClasses="modal-verify-by-trustly" (closeEvent)="onClose()">
      <ng-container modal-title>Verificação de Idade</ng-container>
      <div modal-content-type="inside">
        <i class="sb-icon sb-icon-age"></i>
        <div class="sb-modal__text">
          <p>
            Devido às novas obrigações das leis holandesas que entraram em vigor em 1° de janeiro de 2020, gostaríamos
            de verificar sua idade antes de iniciar seus jogos.
          </p>
          <p>
            Você pode fazer a confirmação ao enviar uma cópia válida do seu documento de identidade, carteira de
            motorista ou passaporte na seção "Meus Documentos".
          </p>
          <p class="sb-modal__note">
            Trabalharemos o mais rápido possível para verificar seus documentos em até 72 horas. Você receberá a
            resposta por e-mail assim que forem aprovados.
          </p>
        </div>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" (click)="onMyDocumentsSubmit()">meus documentos</button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgeVerificationComponent {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);

  protected async onMyDocumentsSubmit(): Promise<void> {
    // Recorded before the navigation starts, so the notice already counts as seen while the pages
    // change.
    setNoticeSeen(AGE_NOTICE, true);
    // Awaited because the router cancels a navigation that is still running when another begins.
    await this.navigation.navigateToClosedModal();
    await this.navigation.navigateToUserDocuments();
    // Comes last, so the waiting bet is taken up when the user has reached the documents page.
    this.user.checkPlaceBetAfterLogin$.next();
  }

  /**
   * Neither records the notice nor navigates: app-modal takes the dialog out of the address
   * itself.
   */
  protected onClose(): void {
    this.user.checkPlaceBetAfterLogin$.next();
  }
}
