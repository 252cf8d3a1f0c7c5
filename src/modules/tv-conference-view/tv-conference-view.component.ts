import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TvInformationBarComponent } from '@modules/tv-shared/information-bar/tv-information-bar.component';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';

/** All live matches by sport, without end. */
@Component({
  selector: 'tv-conference-view',
  imports: [TvInformationBarComponent, TvScreenComponent],
  template: `
    <tv-screen>
      <h1 tvHeader class="header-live">ao vivo</h1>
      <section class="main-screen"></section>
      <footer><tv-information-bar class="tv-information-bar" /></footer>
    </tv-screen>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvConferenceViewComponent {}
