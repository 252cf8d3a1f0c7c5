import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** The place of notices about updates that went wrong. Nobody reports them yet, so it stays closed. */
@Component({
  selector: 'notification',
  imports: [ModalComponent],
  template: `
    <app-modal cssClasses="modal-success" [autoOpen]="false" [navigateAfterClose]="false">
      <ng-container modal-title>Atualizar</ng-container>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationComponent {}
