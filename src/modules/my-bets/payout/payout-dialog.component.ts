import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { doubtOf } from './payout-in-doubt';

/** Asks a cashier whether the money is ready, and after the booking says how much to hand over. */
@Component({
  selector: 'payout-dialog',
  imports: [ModalComponent],
  template: `
    <app-modal
      cssClasses="modal-payout"
      [autoOpen]="false"
      [navigateAfterClose]="false"
      [moveToModalContainer]="true"
      (closeEvent)="onClose()"
    >
      <ng-container modal-title>
        {{ doubt() ? 'Confira antes de pagar' : bookedAmount() ? bookedTitle() : 'pagamento' }}
      </ng-container>
      <div modal-content-type="standard">
        @if (doubt() || bookedAmount(); as told) {
          <p>
            @if (doubt()) {
              {{ told }}
            } @else {
              {{ bookedText() }} <b>{{ told }} {{ currency() }}</b>
            }
          </p>
          <div class="sb-modal__action">
            <button type="button" class="btn btn--big btn--main" (click)="frame().close()">{{ closeText() }}</button>
          </div>
        } @else {
          <p>
            Para o pagamento <b>{{ amount() }} {{ currency() }}</b> (Prepare o dinheiro, mas não pague ainda)
          </p>
          <div class="sb-modal__action">
            <button type="button" class="btn btn--big btn--main" [disabled]="isSending()" (click)="confirmed.emit()">
              pagamento
            </button>
          </div>
        }
      </div>
    </app-modal>
  `,
  styles: `
    :host {
      display: contents;
    }

    b {
      display: block;
      margin: var(--kv-s2) 0;
      font: var(--kv-type-score);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutDialogComponent {
  /** What the cashier gets ready. */
  readonly amount = input.required<string>();
  readonly currency = input.required<string | null | undefined>();
  readonly isSending = input.required<boolean>();
  readonly bookedTitle = input.required<string>();
  readonly bookedText = input.required<string>();
  readonly closeText = input.required<string>();

  readonly confirmed = output();
  /** The dialog was closed after the booking, or after a doubt. */
  readonly handedOver = output();

  private readonly snackbar = inject(SnackbarService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly bookedAmount = signal('');
  protected readonly doubt = signal('');

  ask(): void {
    this.bookedAmount.set('');
    this.doubt.set('');
    this.frame().show();
  }

  tellBooked(amount: string): void {
    this.bookedAmount.set(amount);
    this.doubt.set('');
    this.tell(`${this.bookedText()} ${amount} ${this.currency()}`);
  }

  /** Only the operator's yes to this till says that the money is still to be handed over. */
  tellDoubt(bet: MyBet): void {
    this.doubt.set(`Consta como pago: ${doubtOf(bet)}`);
    this.tell(this.doubt());
  }

  /** Whoever has closed the dialog meanwhile, or the screen, still has to read what the customer gets. */
  private tell(text: string): void {
    if (this.destroyRef.destroyed) {
      this.snackbar.show({ notTranslatedContent: text });
    } else {
      this.frame().show();
    }
  }

  protected onClose(): void {
    if (this.bookedAmount() || this.doubt()) {
      this.handedOver.emit();
    }
  }
}
