import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page of one placed bet, for everybody who has its address. */
@Component({
  selector: 'my-bets-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsComponent {}
