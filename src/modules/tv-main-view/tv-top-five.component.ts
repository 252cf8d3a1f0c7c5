/*
 * Shows one list of at most five matches from the groups labelled `top`, and passes its loaded
 * state up, so that the main screen knows when this tab can begin its turn.
 */
import { ChangeDetectionStrategy, Component, computed, viewChild } from '@angular/core';
import { TvMatchesListComponent } from '@modules/tv-matches-list/tv-matches-list.component';

/** The coming matches on which most is bet. */
@Component({
  selector: 'tv-top-five',
  imports: [TvMatchesListComponent],
  template:
    '<div class="tv-matches-list" tv-matches-list top sortBy="group" [limit]="5" [showGroups]="[\'top\']"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvTopFiveComponent {
  private readonly list = viewChild.required(TvMatchesListComponent);
  readonly isLoaded = computed(() => this.list().isLoaded());
}
