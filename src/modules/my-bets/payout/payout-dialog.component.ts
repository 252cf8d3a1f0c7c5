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
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';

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
      <ng-container modal-title>{{ bookedAmount() ? bookedTitle() : 'pagamento' }}</ng-container>
      <div modal-content-type="standard">
        @if (bookedAmount(); as booked) {
          <p>
            {{ bookedText() }} <b>{{ booked }} {{ currency() }}</b>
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
  /** The dialog was closed after the booking. */
  readonly handedOver = output();

  private readonly snackbar = inject(SnackbarService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly bookedAmount = signal('');

  ask(): void {
    this.bookedAmount.set('');
    this.frame().show();
  }

  /** Whoever has closed the dialog meanwhile, or the screen, still has to read what the customer gets. */
  tellBooked(amount: string): void {
    this.bookedAmount.set(amount);
    if (this.destroyRef.destroyed) {
      this.snackbar.show({ notTranslatedContent: `${this.bookedText()} ${amount} ${this.currency()}` });
    } else if (!this.frame().visible) {
      this.frame().show();
    }
  }

  protected onClose(): void {
    if (this.bookedAmount()) {
      this.handedOver.emit();
    }
  }
}
