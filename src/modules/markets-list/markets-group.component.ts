import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { Market, MarketGroup } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { MarketsListComponent } from './markets-list.component';

/** The markets that stand under one tab of a match. */
@Component({
  selector: 'markets-group',
  imports: [MarketsListComponent],
  template: ` <markets-list [match]="match()" [markets]="markets()" [container]="container()" /> `,
  host: { role: 'group', '[attr.aria-label]': 'group().name' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketsGroupComponent {
  readonly match = input.required<Match>();
  readonly group = input.required<MarketGroup>();
  readonly markets = input.required<readonly Market[]>();
  readonly container = input<ScenicViewContainer>();
}
