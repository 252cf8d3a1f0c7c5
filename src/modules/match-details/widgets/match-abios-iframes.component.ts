import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { AbiosgamingConfig } from './abiosgaming-config';

@Component({
  selector: 'match-abios-iframes',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchAbiosIframesComponent {
  readonly abiosConfig = input<AbiosgamingConfig>();
  readonly displayingVizuType = input<VisualizationType>();
  readonly hideLiveTimeline = input(false);
  readonly forceShowStream = input(false);
  readonly forceShowStats = input(false);
}
