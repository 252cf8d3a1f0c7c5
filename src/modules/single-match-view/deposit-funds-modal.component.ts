/*
 * Asks the user to make a deposit before watching, in a modal that follows the store's signal and
 * can be closed without leaving the page.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SingleMatchStore } from './single-match-store';

/** Opens when the operator shows the stream only to users with money in their account. */
@Component({
  selector: 'deposit-funds-modal',
  imports: [ModalComponent],
  template: `
    @if (isOpen()) {
      <app-modal cssClasses="sb-modal--framed" [navigateAfterClose]="false" (closeEvent)="isOpen.set(false)">
        <ng-container modal-title>Depósito</ng-container>
        <div modal-content-type="standard">
          <p class="sb-modal__text">Faça um depósito para assistir a este jogo.</p>
          <div class="sb-modal__action">
            <button type="button" class="btn btn--big btn--main" (click)="navigation.navigateToDeposit()">
              depósito
            </button>
          </div>
        </div>
      </app-modal>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositFundsModalComponent {
  /**
   * A linked signal can be written, so closing sets it to false here and leaves the store as it
   * is. The next change of needsDeposit overrides that: after going to false and back to true, the
   * modal opens again.
   */
  protected readonly isOpen = linkedSignal(inject(SingleMatchStore).pictures.needsDeposit);
  protected readonly navigation = inject(NavigationService);
}
