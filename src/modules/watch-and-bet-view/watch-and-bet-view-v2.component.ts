import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'watch-and-bet-view-v2',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WatchAndBetViewV2Component {}
