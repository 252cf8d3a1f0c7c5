import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { MyBetStatus } from '@modules/shared/models/my-bet';
import { SbHorizontalSlideListComponent } from '@modules/shared/sb-controls/sb-horizontal-slide-list.component';

export interface BetWithStatus {
  readonly id?: number | string;
  readonly status: { readonly label: MyBetStatus };
}

/** How each pick of a placed bet stands, or each combination: a row of small signs. */
@Component({
  selector: 'betslip-my-bets-dropdown-count',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMyBetsDropdownCountComponent extends SbHorizontalSlideListComponent<BetWithStatus> {}
