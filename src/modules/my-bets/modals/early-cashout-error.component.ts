/*
 * Opens a dialog for each new refusal. The template creates the modal while there is an error, but
 * leaves it closed; the effect then shows it after a delay that depends on whether this same modal
 * has been shown before. Where the refusal brings no title or detail, a general text stands in.
 */
import { ChangeDetectionStrategy, Component, effect, input, viewChild } from '@angular/core';
import type { CashoutRefusal } from '@modules/betslip-my-bets/cash-out/early-cashout.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** A new frame has to be drawn before it can move in. */
const FIRST_OPENING_DELAY = 100;

/** Tells that an early cash-out failed, whenever `error` gets a new value. */
@Component({
  selector: 'early-cashout-error',
  imports: [ModalComponent],
  template: `
    @if (error(); as refusal) {
      <app-modal cssClasses="modal--error sb-modal--framed" [autoOpen]="false" [moveToModalContainer]="true">
        <ng-container modal-title>{{ refusal.title || 'erro no boletim de aposta' }}</ng-container>
        <div modal-content-type="standard">
          <p class="sb-modal__text">
            {{
              refusal.detail ||
                'Houve um problema de conexão durante o processamento das apostas. Por favor, verifique o seu histórico na seção Minhas Apostas para verificar se a aposta foi feita com êxito.'
            }}
          </p>
          <div class="sb-modal__action">
            <button type="button" class="btn btn--big btn--main" (click)="frame()?.close()">fechar</button>
          </div>
        </div>
      </app-modal>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EarlyCashoutErrorComponent {
  /** Nothing while all is well. */
  readonly error = input<CashoutRefusal>();

  protected readonly frame = viewChild(ModalComponent);
  /**
   * The modal of the last run, to tell a new one from one already drawn.
   */
  private shownFrame?: ModalComponent;

  constructor() {
    effect((onCleanup) => {
      // If the error is there before its modal, nothing happens yet; the effect has read `frame`
      // and runs again once the query finds it.
      const frame = this.error() && this.frame();
      if (frame) {
        // A second error in a row meets the same modal and waits 0 ms; after the error has been
        // cleared, the next one gets a new modal and waits 100 ms.
        const timer = setTimeout(() => frame.show(), frame === this.shownFrame ? 0 : FIRST_OPENING_DELAY);
        this.shownFrame = frame;
        // Runs before the next run and on destruction: an error cleared after 40 ms never opens
        // its modal.
        onCleanup(() => clearTimeout(timer));
      }
    });
  }
}
