import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MarketsLabelGroup } from './markets-label-group';
import { MatchMarketsViewSettings } from './match-markets-view-settings';

@Component({
  selector: 'match-markets-row',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchMarketsRowComponent {
  readonly match = input.required<MatchApi2>();
  readonly matchSocket = input<MatchApi2>();
  readonly settings = input(new MatchMarketsViewSettings());
  readonly marketsGroup = input.required<MarketsLabelGroup>();
}
