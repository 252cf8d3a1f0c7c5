import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Match } from '@modules/shared/models/match';

@Component({
  selector: 'visualizations',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisualizationsComponent {
  readonly match = input<Match | null>();
  /** Its window events bear this number. */
  readonly trackerId = input<number>();
  readonly simplifiedEmbed = input(false);

  /** Once for each match. */
  readonly loadError = output();
}
