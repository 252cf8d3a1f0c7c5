/*
 * Frames the explanation in a modal that doesn't open by itself. The parent projects the entries
 * into the description list and so decides which facts appear.
 */
import { ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** The dialog that explains possible winnings; what stands in it are the lines of `facts`. */
@Component({
  selector: 'winnings-info',
  imports: [ModalComponent],
  template: `
    <app-modal
      [autoOpen]="false"
      [navigateAfterClose]="false"
      [disableCloseOnOverlay]="true"
      [moveToModalContainer]="true"
    >
      <ng-container modal-title>como são calculados os ganhos em potencial?</ng-container>
      <div modal-content-type="standard">
        <dl class="facts"><ng-content /></dl>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--quiet" (click)="frame().hide()">fechar informações</button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinningsInfoComponent {
  /**
   * Public because the parent shows and hides the dialog and asks for its visibility through it,
   * while the button in the template hides it, too.
   */
  readonly frame = viewChild.required(ModalComponent);
}
