/*
 * Shows one of two texts in a success dialog, depending on the answer that OptInService holds.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { OptInService } from './opt-in.service';

/** Tells the user that they take part in a promotion now, or have done so before. */
@Component({
  selector: 'modal-opt-in',
  imports: [ModalComponent],
  template: `
    <app-modal #modal cssClasses="sb-modal--success sb-modal--framed" [closeButtonFail]="true">
      <ng-container modal-title>Promoções</ng-container>
      <ng-container modal-content-type="standard">
        <p class="sb-modal__text">
          @if (promotion.created) {
            Você acabou de fazer seu registro na promoção com sucesso
          } @else {
            Você já efetuou o seu cadastro na promoção
          }
        </p>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" (click)="modal.close()">fechar</button>
        </div>
      </ng-container>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalOptInComponent {
  /**
   * Read once, on creation, so the answer must be stored before the dialog opens; the service does
   * this in the request's tap. Without an answer, created is undefined and the text for an earlier
   * registration appears.
   */
  protected readonly promotion = inject(OptInService).assignedPromotion ?? {};
}
