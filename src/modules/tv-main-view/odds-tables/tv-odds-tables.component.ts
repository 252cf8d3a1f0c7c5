import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';
import { TvMainTab } from '../tv-main-tab.enum';
import { TvMainViewHeaderComponent } from '../tv-main-view-header.component';
import { TvMainViewService } from '../tv-main-view.service';
import { LastTables } from './last-tables';
import { TvInformationBarV2Component } from './tv-information-bar-v2.component';
import { TvLiveComponent } from './tv-live.component';
import { TvPreComponent } from './tv-pre.component';
import { TvTop5Component } from './tv-top-5.component';

/** The main screen with the second generation of the offer. Each turn has a table of its own, which begins afresh. */
@Component({
  selector: 'tv-odds-tables',
  imports: [
    TvInformationBarV2Component,
    TvLiveComponent,
    TvMainViewHeaderComponent,
    TvPreComponent,
    TvScreenComponent,
    TvTop5Component,
  ],
  template: `
    <tv-screen>
      <div tvHeader class="header-progress-bar" tv-main-view-header></div>
      <section class="main-screen">
        @switch (view.activeTab()) {
          @case (TvMainTab.Live) {
            <tv-live />
          }
          @case (TvMainTab.Soon) {
            <tv-pre />
          }
          @case (TvMainTab.Top) {
            <tv-top-5 />
          }
        }
      </section>
      @if (!view.fromTerminalTopDisplay()) {
        <footer><tv-information-bar-v2 class="tv-information-bar" /></footer>
      }
    </tv-screen>
  `,
  providers: [LastTables],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvOddsTablesComponent {
  protected readonly TvMainTab = TvMainTab;
  /**
   * When fromTerminalTopDisplay() is true the footer is not created, so the engine and the timer
   * of the information bar do not run either.
   */
  protected readonly view = inject(TvMainViewService);
}
