/*
 * Joins the address, the rotation of matches and the page. The query parameters become settings,
 * each new set of settings starts a new run of the rotation, and the template follows the match
 * that the run puts on show. When a run tells that no match is left, the router leaves for the
 * main screen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MarketItemComponent } from '@modules/markets-list/market-item.component';
import { provideMatchesList } from '@modules/matches-list/matches-list.store';
import { EParticipant } from '@modules/shared/enums/e-participant.enum';
import { ScorePipe } from '@modules/shared/pipes/score.pipe';
import { TvMatchesGroupComponent } from '@modules/tv-matches-list/tv-matches-group.component';
import { TvInformationBarComponent } from '@modules/tv-shared/information-bar/tv-information-bar.component';
import { injectOldOdds } from '@modules/tv-shared/old-odds';
import { TvScreenComponent } from '@modules/tv-shared/tv-screen.component';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { map, switchMap } from 'rxjs';
import { LoopedVerticalSlideWrapperComponent } from './looped-vertical-slide-wrapper.component';
import { VisualizationRotation } from './visualization-rotation';
import { readVisualizationSettings } from './visualization-settings';

/** One live match after another, as an animation. The address says how long each is shown, and what stands beside it. */
@Component({
  selector: 'tv-visualization-view',
  imports: [
    LoopedVerticalSlideWrapperComponent,
    MarketItemComponent,
    ScorePipe,
    TvInformationBarComponent,
    TvMatchesGroupComponent,
    TvScreenComponent,
    VisualizationsComponent,
  ],
  templateUrl: './tv-visualization-view.component.html',
  styleUrl: './tv-visualization-view.component.scss',
  providers: [provideMatchesList(), VisualizationRotation],
  host: { '[class.has-old-odds]': 'hasOldOdds()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvVisualizationViewComponent {
  private readonly router = inject(Router);
  private readonly rotation = inject(VisualizationRotation);

  /**
   * `requireSync` holds because the route's parameters are there on subscription; otherwise
   * `toSignal` would throw. So `settings` is never undefined.
   */
  protected readonly settings = toSignal(inject(ActivatedRoute).queryParamMap.pipe(map(readVisualizationSettings)), {
    requireSync: true,
  });
  protected readonly match = this.rotation.match;
  protected readonly currentSportMatches = this.rotation.currentSportMatches;
  /**
   * Live updates bring new objects for the same match. Reduced to the id, they don't count as a
   * change, and `matchNumber` stays as it is.
   */
  private readonly matchId = computed(() => this.match()?.id);
  /** Each match has an element of its own, so that the provider's script begins anew. */
  protected readonly matchNumber = linkedSignal<unknown, number>({
    source: this.matchId,
    // The number grows with each change of id: 1 while there is no match, 2 for the first, 3 for
    // the next. A match that returns after another one gets a new number too, which its id alone
    // would not give.
    computation: (_, former) => (former?.value ?? 0) + 1,
  });
  protected readonly hasOldOdds = injectOldOdds();
  protected readonly side = EParticipant;

  constructor() {
    toObservable(this.settings)
      .pipe(
        switchMap((settings) => this.rotation.run(settings)),
        takeUntilDestroyed(),
      )
      // The main screen comes back as soon as there is such a match.
      .subscribe(() => void this.router.navigate(['/en'], { queryParamsHandling: 'preserve' }));
  }
}
