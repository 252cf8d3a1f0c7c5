import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RateService } from '@modules/core/api/rate/rate.service';
import { distinctPicks } from '@modules/shared/models/bet-picks';
import type { MyBet, MyBetItem, MyBetPart } from '@modules/shared/models/my-bet';
import { OrderByMatchDatePipe } from '@modules/shared/pipes/order-by-match-date.pipe';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { TablesorterButtonMobileDirective } from '@modules/shared/tablesorter/tablesorter-button-mobile.directive';
import { MyBetsBetItemComponent } from './my-bets-bet-item.component';

/** The picks of a bet, or of one of its combinations, in an order that the user can change. */
@Component({
  selector: 'my-bets-details-list',
  imports: [MyBetsBetItemComponent, RateFormatTransformPipe, TablesorterButtonMobileDirective],
  templateUrl: './my-bets-details-list.component.html',
  styleUrl: './my-bets-details-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsListComponent {
  readonly myBet = input.required<MyBet>();
  /** Its picks alone, with its odds. */
  readonly combination = input<MyBetPart>();

  protected readonly headers = [
    { name: 'data', value: 'match.date' },
    { name: 'evento', value: 'match.name' },
    { name: 'taxa', value: 'parentBet.totalRate.decimal' },
    { name: 'status', value: 'status.name' },
  ];
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  /** Each newer version of the bet begins in the order of its matches. */
  protected readonly items = linkedSignal(() => this.itemsOf(this.myBet(), this.combination()));
  private readonly sortHeaders = viewChildren(TablesorterButtonMobileDirective);

  constructor() {
    effect(() => {
      this.myBet();
      untracked(() => this.updateMarks());
    });
  }

  /** The pressed header has put the list itself in order. */
  protected updateStyles(): void {
    this.updateMarks();
    this.items.update((items) => [...items]);
  }

  /** Only a header that was just pressed has a mark afterwards. */
  private updateMarks(): void {
    this.sortHeaders().forEach((header) => header.updateStyles());
  }

  private itemsOf(bet: MyBet, combination?: MyBetPart): MyBetItem[] {
    return combination
      ? combination.betItems.map((item) => ({ ...item, parentBet: combination }))
      : new OrderByMatchDatePipe().transform(distinctPicks(bet));
  }
}
