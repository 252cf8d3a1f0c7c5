/*
 * Wraps the shared match list with fixed settings for live matches and passes its loading state
 * on.
 */
import { ChangeDetectionStrategy, Component, computed, viewChild } from '@angular/core';
import { TvMatchesListComponent } from '@modules/tv-matches-list/tv-matches-list.component';

/** The most important live matches, by sport. */
@Component({
  selector: 'tv-live-now',
  imports: [TvMatchesListComponent],
  template: '<div class="tv-matches-list" tv-matches-list live top sortBy="rank" [limit]="5"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvLiveNowComponent {
  /**
   * Being required, the query throws if isLoaded is read before the view exists.
   */
  private readonly list = viewChild.required(TvMatchesListComponent);
  readonly isLoaded = computed(() => this.list().isLoaded());
}
