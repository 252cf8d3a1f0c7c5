/*
 * Offers a button that has EBetslipService store the betslip, as long as the placement service
 * says that it can be placed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EBetslipService } from '@modules/betslip/e-betslip/e-betslip.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';

/** Stores the betslip for a shop. */
@Component({
  selector: 'betslip-e-betslip',
  template: `
    <button
      type="button"
      class="btn btn-ecoupon btn--big btn--quiet btn--bg-primary"
      [disabled]="!placement.canBePlaced"
      (click)="onClick()"
    >
      e-bilhete de apostas
    </button>
  `,
  // The placement service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipEBetslipComponent {
  protected readonly placement = inject(PlaceBetService);
  private readonly eBetslip = inject(EBetslipService);

  protected onClick(): void {
    // Asked again at the click: the disabled state of the button dates from the last change
    // detection, and the answer may have turned since.
    if (this.placement.canBePlaced) {
      this.eBetslip.postBetslipCacheWithModal();
    }
  }
}
