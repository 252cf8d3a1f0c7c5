import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** Matches and tournaments of e-sport, and the way to them from game to league. */
@Component({
  selector: 'esport-soon-v2',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportSoonV2Component {}
