import { ChangeDetectionStrategy, Component } from '@angular/core';
import { hideSideColumns } from '@modules/main-site-container/hide-side-columns';

/** Keeps the place of the league in editions with the headless content service. */
@Component({
  selector: 'headless-landings-vanarama-league',
  template: '<p class="page-note">miau miau</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsVanaramaLeagueComponent {
  constructor() {
    hideSideColumns();
  }
}
