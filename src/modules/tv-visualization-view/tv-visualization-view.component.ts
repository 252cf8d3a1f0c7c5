import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TvInformationBarComponent } from '@modules/tv-shared/information-bar/tv-information-bar.component';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';

/** One live match after another, as an animation. */
@Component({
  selector: 'tv-visualization-view',
  imports: [TvInformationBarComponent, TvScreenComponent],
  template: `
    <tv-screen>
      <footer><tv-information-bar class="tv-information-bar" /></footer>
    </tv-screen>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvVisualizationViewComponent {}
