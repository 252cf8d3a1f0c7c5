import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';

@Component({
  selector: 'favourites-toggle-button-v2',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesToggleButtonV2Component {
  readonly match = input<MatchApi2>();
  /** The button stands for this league when it has no match. */
  readonly leagueId = input<number>();
  readonly visible = input(true);
}
