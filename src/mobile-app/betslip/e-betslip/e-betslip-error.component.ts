/*
 * Opens an error dialog when a refusal comes through eBetslipRejectedSubject. The refusal goes
 * into a signal from which the template takes title and detail, and a general text stands in for
 * whichever is missing.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EBetslipService } from '@modules/betslip/e-betslip/e-betslip.service';
import { Refusal } from '@modules/shared/forms/read-refusal';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** Says why the betslip was not stored. */
@Component({
  selector: 'e-betslip-error',
  imports: [ModalComponent],
  template: `
    <app-modal cssClasses="modal-error" [autoOpen]="false" [navigateAfterClose]="false" [closeButtonFail]="true">
      <ng-container modal-title>{{ refusal().title || 'Erro' }}</ng-container>
      <p modal-content-type="standard" class="sb-modal__text">
        {{ refusal().detail || 'Não foi possível guardar o seu bilhete de apostas. Tente novamente.' }}
      </p>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EBetslipErrorComponent {
  private readonly frame = viewChild.required(ModalComponent);
  /**
   * Starts as an empty object, so that the template can read its fields before the first refusal.
   */
  protected readonly refusal = signal<Refusal>({});

  constructor() {
    inject(EBetslipService)
      .eBetslipRejectedSubject.pipe(takeUntilDestroyed())
      .subscribe((refusal) => {
        // Set before the dialog opens, so that it does not come up with the text of the former
        // refusal.
        this.refusal.set(refusal);
        this.show();
      });
  }

  show(): void {
    this.frame().show();
  }
}
