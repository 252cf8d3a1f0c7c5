/*
 * Offers two ways to prove the age, a deposit or documents, each a handler that clears the screen
 * and then opens its page. Both share closeDialogAndBetslip and differ only in the page that
 * follows. Unlike the question for the age, this dialog emits nothing for a waiting bet and
 * records no notice as seen.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Stands in the way of a bet until a Dutch user has proved the age, by a deposit or by documents. */
@Component({
  selector: 'gameplay-blocked',
  imports: [ModalComponent, ZvkIconComponent],
  template: `
    <app-modal cssClasses="modal-blocked-by-trustly">
      <ng-container modal-title>Jogabilidade bloqueada</ng-container>
      <div modal-content-type="inside">
        <zvk-icon class="sb-modal__icon" name="prohibited" />
        <p class="sb-modal__text">
          Devido a novos requisitos para usuários holandeses, precisamos verificar sua idade antes que inicie seus
          jogos. Pedimos por gentileza que faça um depósito via Trustly ou envie uma cópia válida do seu documento de
          identidade, carteira de motorista ou passaporte, na seção "Meus documentos" do site.
        </p>
        <div class="sb-modal__buttons">
          <button type="button" class="btn btn--big btn--main" (click)="onDepositSubmit()">depósito via trustly</button>
          <span class="sb-choice-separator">ou</span>
          <button type="button" class="btn btn--big btn--quiet" (click)="onMyDocumentsSubmit()">meus documentos</button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameplayBlockedComponent {
  private readonly navigation = inject(NavigationService);
  private readonly toggleService = inject(ToggleService);

  protected async onMyDocumentsSubmit(): Promise<void> {
    // Has to finish before the next navigation begins, or the two would compete and the router
    // would drop the earlier one.
    await this.closeDialogAndBetslip();
    await this.navigation.navigateToUserDocuments();
  }

  protected async onDepositSubmit(): Promise<void> {
    await this.closeDialogAndBetslip();
    await this.navigation.navigateToPayment();
  }

  /**
   * Returns a promise that settles after the modal outlet has been cleared and the betslip told to
   * close.
   */
  private async closeDialogAndBetslip(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    // The argument is the wanted state, not a flip: false closes the betslip, which on a phone
    // would cover the page that opens next.
    this.toggleService.toggle(false);
  }
}
