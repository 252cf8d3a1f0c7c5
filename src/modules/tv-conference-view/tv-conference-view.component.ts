/*
 * Puts the conference page together from a header, the sport menu, the match slides and the
 * information bar, and passes picked selections on. It has no inputs and keeps no state of its
 * own. Its one piece of logic is the subscription that the constructor opens and that ends with
 * the component.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { TvInformationBarComponent } from '@modules/tv-shared/information-bar/tv-information-bar.component';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';
import { TvConferenceViewSlideWrapperComponent } from './tv-conference-view-slide-wrapper.component';
import { TvCurrentSportInfoComponent } from './tv-current-sport-info.component';

/** All live matches on a shop's screen, sport by sport. What is picked here goes to the terminal's other screen. */
@Component({
  selector: 'tv-conference-view',
  imports: [
    TvConferenceViewSlideWrapperComponent,
    TvCurrentSportInfoComponent,
    TvInformationBarComponent,
    TvScreenComponent,
  ],
  template: `
    <tv-screen>
      <h1 tvHeader class="header-live">ao vivo</h1>
      <tv-current-sport-info />
      <section class="main-screen">
        <div class="tv-slide-wrapper" tv-conference-view-slide-wrapper></div>
      </section>
      <footer><tv-information-bar class="tv-information-bar" /></footer>
    </tv-screen>
  `,
  styleUrl: './tv-conference-view.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvConferenceViewComponent {
  constructor() {
    const display = inject(TopDisplayService);
    // Each emission of addSelection leaves as one ADD_TO_BETSLIP action, with the selection under
    // the key betslipSelection. Called without an argument, takeUntilDestroyed() needs an
    // injection context, so the chain has to be built in the constructor. Without it, a subscriber
    // left from an earlier visit could send the same pick again.
    inject(BetslipService)
      .addSelection.pipe(takeUntilDestroyed())
      .subscribe((betslipSelection) => display.sendAction(TopDisplayAction.ADD_TO_BETSLIP, { betslipSelection }));
  }
}
