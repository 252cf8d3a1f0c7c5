import { ChangeDetectionStrategy, Component } from '@angular/core';
import { useWholeWidth } from '@modules/main-site-container/use-whole-width';

/** Keeps the place of the league in editions with the headless content service. */
@Component({
  selector: 'headless-landings-vanarama-league',
  template: '<p class="page-note">miau miau</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsVanaramaLeagueComponent {
  constructor() {
    useWholeWidth();
  }
}
