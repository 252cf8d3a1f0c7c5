/*
 * Shows the number of a stored betslip in a dialog once eBetslipPlacedSubject delivers it. The
 * number goes into a signal before the frame opens, and closing the dialog empties the signal, so
 * that no old number waits behind it.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EBetslipService } from '@modules/betslip/e-betslip/e-betslip.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** Shows the number under which a shop finds the betslip. */
@Component({
  selector: 'e-betslip-success',
  imports: [ModalComponent],
  template: `
    <app-modal [autoOpen]="false" [navigateAfterClose]="false" (closeEvent)="number.set('')">
      <ng-container modal-title>Seu e-bilhete de apostas está pronto</ng-container>
      <div modal-content-type="standard">
        <p class="number">
          <span>número</span>
          <output>{{ number() }}</output>
        </p>
        <p class="sb-modal__text">
          Seu e-bilhete de apostas está pronto. Você pode pagá-lo em uma de nossas lojas de apostas. Guarde esse número
          que você vê acima e entregue-o ao vendedor em uma loja de apostas.
        </p>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" (click)="frame().close()">fechar informação</button>
        </div>
      </div>
    </app-modal>
  `,
  styles: `
    .number {
      display: grid;
      justify-items: center;
      margin: 0 0 var(--kv-s3);
    }
    .number span {
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }
    .number output {
      font: var(--kv-type-score);
      overflow-wrap: anywhere;
      user-select: all;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EBetslipSuccessComponent {
  /**
   * Open to the template, whose button closes the dialog through it.
   */
  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly number = signal('');

  constructor() {
    inject(EBetslipService)
      .eBetslipPlacedSubject.pipe(takeUntilDestroyed())
      .subscribe(({ id, cache_id: cacheId }) => {
        // Where id is null or undefined, cache_id is shown: with no id and a cache_id of "A7" the
        // dialog reads A7. The last fallback keeps the signal a string when both are missing.
        this.number.set(id ?? cacheId ?? '');
        this.show();
      });
  }

  show(): void {
    // The query is a required one: reading it before the view has been created throws.
    this.frame().show();
  }
}
