import { ChangeDetectionStrategy, Component, input, linkedSignal, viewChildren } from '@angular/core';
import { RouterLink } from '@angular/router';
import { combinationsOf } from '@modules/shared/models/bet-picks';
import type { MyBet } from '@modules/shared/models/my-bet';
import { TablesorterButtonMobileDirective } from '@modules/shared/tablesorter/tablesorter-button-mobile.directive';
import { MyBetsSystemDetailsListItemMobileComponent } from './my-bets-system-details-list-item-mobile.component';

/** The combinations of a system by their size; each size of two and more leads to a page of its own. */
@Component({
  selector: 'my-bets-system-details-list',
  imports: [MyBetsSystemDetailsListItemMobileComponent, RouterLink, TablesorterButtonMobileDirective],
  templateUrl: './my-bets-system-details-list.component.html',
  styleUrl: './my-bets-system-details-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsSystemDetailsListComponent {
  readonly myBet = input.required<MyBet>();

  protected readonly headers = [
    { name: 'descrição', value: 'description' },
    { name: 'aposta', value: 'stake' },
    { name: 'pagamentos', value: 'maxPayout' },
  ];
  protected readonly combinationItems = linkedSignal(() => combinationsOf(this.myBet()));
  private readonly sortHeaders = viewChildren(TablesorterButtonMobileDirective);

  /** The pressed header has put the list itself in order. */
  protected updateStyles(): void {
    this.sortHeaders().forEach((header) => header.updateStyles());
    this.combinationItems.update((items) => [...items]);
  }
}
