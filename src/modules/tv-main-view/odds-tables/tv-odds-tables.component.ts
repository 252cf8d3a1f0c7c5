import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';
import { TvMainViewHeaderComponent } from '../tv-main-view-header.component';

/** The main screen with the second generation of the offer: one odds table at a time. */
@Component({
  selector: 'tv-odds-tables',
  imports: [TvMainViewHeaderComponent, TvScreenComponent],
  template: `
    <tv-screen>
      <div tvHeader class="header-progress-bar" tv-main-view-header></div>
      <section class="main-screen"></section>
    </tv-screen>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvOddsTablesComponent {}
