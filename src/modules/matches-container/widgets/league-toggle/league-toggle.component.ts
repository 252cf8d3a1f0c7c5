import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { standStill } from '@modules/shared/helpers/stand-still';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/**
 * The heading of a sport or league in every list of matches, with the switch that folds what follows.
 * What is put into it, such as the favourite star, stands before the switch.
 */
@Component({
  selector: 'league-toggle',
  imports: [ZvkIconComponent],
  templateUrl: './league-toggle.component.html',
  styleUrl: './league-toggle.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeagueToggleComponent {
  /** A sport stands above its leagues. */
  readonly level = input<'discipline' | 'league'>('league');
  /** The name of the sport or league. */
  readonly name = input.required<string>();
  /** Written before the league's name. */
  readonly regionName = input<string>();
  /** The region's label brings its flag. */
  readonly region = input<string>();
  /** The sport's label, for its icon in place of a flag. */
  readonly icon = input<string>();
  readonly collapsible = input(true);
  readonly collapsed = model(false);

  constructor() {
    standStill();
  }
}
