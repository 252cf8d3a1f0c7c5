import { ChangeDetectionStrategy, Component } from '@angular/core';

/** All deposits and withdrawals. */
@Component({
  selector: 'history-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryPageComponent {}
