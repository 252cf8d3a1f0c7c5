/*
 * Puts a question to the cashier between the wish to place a bet and its placement:
 * PlaceBetService asks for the dialog and gets true or false back. The signal totalStake keeps the
 * sum that was shown, not the current one, and confirm() compares the two before it says yes.
 * Closing the frame answers no through closeEvent.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { PressShield } from '@modules/shared/modal/press-shield';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { filter } from 'rxjs';

/** Has a cashier collect the stake before the bet goes out. */
@Component({
  selector: 'place-bet-confirm',
  imports: [ModalComponent, StakePipe],
  template: `
    <app-modal
      cssClasses="sb-modal--merchant-place"
      [autoOpen]="false"
      [navigateAfterClose]="false"
      (closeEvent)="placement.setBetPlaceConfirm(false)"
    >
      <ng-container modal-title>
        Favor coletar a soma
        @if (totalStake()) {
          {{ totalStake() | stake: currency() }}
        }
      </ng-container>
      <div modal-content-type="standard" class="sb-modal__action">
        <button type="button" class="btn btn--big btn--main" (click)="confirm()">recebido</button>
        <span class="sb-choice-separator">ou</span>
        <button type="button" class="btn btn--big btn--quiet" (click)="frame().close()">fechar</button>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceBetConfirmComponent {
  protected readonly placement = inject(PlaceBetService);
  private readonly type = inject(TypeService);
  private readonly shield = inject(PressShield);

  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly totalStake = signal(0);
  protected readonly currency = inject(BetslipSettingsService).currency;

  constructor() {
    // filter(Boolean) passes on requests to show; a false on this stream does not close the
    // dialog.
    this.placement
      .betPlaceShowConfirm()
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        this.totalStake.set(this.getTotalStake());
        this.frame().show();
      });
    whenUserGoes(() => {
      // Spares a close, and the no that may come with it, when no question is open.
      if (this.frame().visible) {
        void this.frame().close();
      }
    });
  }

  /**
   * Places the bet if it still costs what the cashier has collected. Otherwise a limit has lowered the stake meanwhile,
   * and the dialog asks once more, for the new sum. When the dialog closes it also answers no, which nobody hears after
   * a yes.
   */
  protected confirm(): void {
    const totalStake = this.getTotalStake();
    if (!this.placement.canBePlaced) {
      void this.frame().close();
    } else if (totalStake !== this.totalStake()) {
      // Shown 50 and now 20: the dialog stays open with 20, and the shield is raised against a
      // press that was meant for 50. The next press finds 20 on both sides and confirms.
      this.totalStake.set(totalStake);
      this.shield.raise();
    } else {
      // The yes has to go out before close(), whose closeEvent answers no; in the other order the
      // no would come first.
      this.placement.setBetPlaceConfirm(true);
      void this.frame().close();
    }
  }

  private getTotalStake(): number {
    // The shown sum and the one compared later pass through the same rounding, so the strict
    // comparison in confirm() sets like against like. The active service is looked up at each
    // call, so a changed bet type counts too.
    return roundStake(this.type.activeService.totalStake);
  }
}
