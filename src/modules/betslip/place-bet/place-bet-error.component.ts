import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'place-bet-error',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class PlaceBetErrorComponent {}
