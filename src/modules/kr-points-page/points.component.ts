/*
 * Takes an exchange through two requests. exchangePoints() asks the server for an offer, stores it
 * in two signals and opens the dialog; confirmExchangePoints() then redeems the points and reports
 * the outcome in that same dialog. Somebody with too few points gets the dialog at once, without a
 * request. Both requests go through one FormSending, whose isSending the template can read.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { describeFailure } from '@modules/core/api-repository/describe-failure';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE } from '@modules/shared/forms/read-refusal';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { RefusalNotice } from '@modules/shared/snackbar/refusal-notice';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { takeUntil } from 'rxjs';

/**
 * For an exchange that may have gone through without an answer: to call it not done could lead the
 * user to exchange points twice.
 */
const NO_ANSWER = 'Não sabemos se os pontos foram trocados. Veja seu saldo antes de tentar de novo.';

/** How many points the user has, and their exchange for money. */
@Component({
  selector: 'points',
  imports: [DecimalPipe, ModalComponent],
  templateUrl: './points.component.html',
  styles: `
    .facts {
      margin: var(--kv-s2) 0 var(--kv-s3);
    }
    .btn--big {
      margin-bottom: var(--kv-s3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointsComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly notice = inject(RefusalNotice);
  private readonly destroyRef = inject(DestroyRef);
  private readonly frame = viewChild.required(ModalComponent);
  private readonly sending = new FormSending();
  /**
   * FormSending.send() takes a form, and this exchange has nothing to fill in.
   */
  private readonly noFields = new FormGroup({});

  protected readonly minimumPoints = inject(EnvironmentHelper).environment.minimumPoints;
  protected readonly isLoggedIn = toSignal(this.authorization.isLoggedIn);
  /**
   * requireSync makes toSignal throw unless the source emits at once on subscription, so the
   * signal has a value from the start.
   */
  protected readonly points = toSignal(this.authorization.points, { requireSync: true });
  protected readonly currency = toSignal(this.authorization.currency);
  protected readonly isSending = this.sending.isSending;

  /** The server's offer. */
  protected readonly pointsToExchange = signal(0);
  protected readonly equivalentMoney = signal(0);
  /** The last exchange has succeeded, and its dialog is still open. */
  protected readonly pointsAdded = signal(false);

  constructor() {
    // The dialog is looked up when the user goes, not in the constructor, where the view doesn't
    // exist yet and a required query would throw.
    whenUserGoes(() => void this.frame().close(true));
  }

  protected hasEnough(): boolean {
    // Missing points count as 0, and the minimum itself is enough: with a minimum of 200, 200
    // passes and 199 doesn't.
    return (this.points() ?? 0) >= this.minimumPoints;
  }

  protected exchangePoints(): void {
    // Otherwise the dialog would open with the success of the exchange before.
    this.pointsAdded.set(false);
    // The last answer may have come after its dialog had gone with the user.
    this.frame().clearMessages();
    if (!this.hasEnough()) {
      this.frame().show();
      return;
    }
    this.sending
      .send(this.noFields, () => this.authorization.getRedeemPoints())
      // The offer is for this user, on this page.
      .pipe(takeUntil(this.authorization.userGone$), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ ffp_points, equivalent_money }) => {
          this.pointsToExchange.set(ffp_points);
          this.equivalentMoney.set(equivalent_money);
          this.frame().show();
        },
        error: (error: unknown) => this.notice.show(error, NOT_DONE),
      });
  }

  /**
   * Unlike the request for the offer, this one isn't cut off when the user or the page goes: the
   * points may be exchanged by then. Its answer can therefore reach a dialog that is already
   * closed, which is why exchangePoints() clears the messages before it shows anything.
   */
  protected confirmExchangePoints(): void {
    const frame = this.frame();
    frame.clearMessages();
    this.sending
      .send(this.noFields, () => this.authorization.redeemPoints())
      .subscribe({
        next: () => this.pointsAdded.set(true),
        error: (error: unknown) => (frame.errorMessage = describeFailure(error, NOT_DONE, NO_ANSWER)),
      });
  }

  protected closeModal(): void {
    void this.frame().close();
  }
}
