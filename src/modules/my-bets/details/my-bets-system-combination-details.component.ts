import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page of all combinations of one size in a system bet. */
@Component({
  selector: 'my-bets-system-combination-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsSystemCombinationDetailsComponent {}
