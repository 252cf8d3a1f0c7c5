/*
 * Draws one sign for each bet or pick it is given, in a row that scrolls sideways when it has no
 * room. The inherited list supplies the elements and the scroll limits; a change among the row's
 * children or a scroll reports back to it, and the shadow classes mark a side until its limit is
 * reached.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DomChangeDirective } from '@modules/shared/directives/dom-change.directive';
import { ScrollMaximumWithObserveDirective } from '@modules/shared/directives/scroll-maximum-with-observe.directive';
import type { MyBetStatus } from '@modules/shared/models/my-bet';
import { SbHorizontalSlideListComponent } from '@modules/shared/sb-controls/sb-horizontal-slide-list.component';
import { BetStateComponent } from '../placed-bet/bet-state.component';

export interface BetWithStatus {
  /**
   * Tells the signs apart when the list changes; without an id the position does, so a sign may
   * then be reused for another element.
   */
  readonly id?: number | string;
  readonly status: { readonly label: MyBetStatus; readonly name?: string };
}

/** How each pick of a placed bet stands, or each combination: a row of small signs. */
@Component({
  selector: 'betslip-my-bets-dropdown-count',
  imports: [BetStateComponent, DomChangeDirective, ScrollMaximumWithObserveDirective],
  template: `
    <div
      #list
      class="betslip-dropdown__status"
      [class.shadow-left]="!maxScrollLeft()"
      [class.shadow-right]="!maxScrollRight()"
      [observeOptions]="{ childList: true }"
      (domChange)="onDomChange()"
      (scrollMaximumWithObserve)="onScroll($event)"
    >
      @for (element of listElements(); track element.id ?? $index) {
        <bet-state [status]="element.status" />
      }
    </div>
  `,
  styles: `
    :host {
      min-width: 0;
    }

    .betslip-dropdown__status {
      display: flex;
      gap: 6px;
      overflow-x: auto;
      scrollbar-width: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMyBetsDropdownCountComponent extends SbHorizontalSlideListComponent<BetWithStatus> {}
