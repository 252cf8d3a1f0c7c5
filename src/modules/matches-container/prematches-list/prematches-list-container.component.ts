/*
 * Shows the days of the league whose id is handed in. A new id runs the effect, which starts the
 * updater for that league; the selectors then bring the grouped matches, and their days go down to
 * the list. The component provides its own engine and updater, so two such lists on a page don't
 * share them.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { map } from 'rxjs';
import { announceMatchesList } from '../lists/announce-matches-list';
import { listOf } from '../lists/list-of';
import { provideMatchesEngine } from '../engine/provide-matches-engine';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { LeagueDaysComponent } from './league-days.component';
import { PrematchesListUpdater } from './prematches-list-updater';

/** The coming matches of one league. */
@Component({
  selector: 'prematches-list-container',
  imports: [LeagueDaysComponent, PreloaderComponent, SeoSportsGroupExtraComponent],
  template: `
    <league-days [days]="days()" />
    @if (days()?.length === 0) {
      <preloader [isEmpty]="true">A list está vazia&ngsp;</preloader>
    }
    <seo-sports-group-extra />
  `,
  styles: ':host { display: block; }',
  providers: [provideMatchesEngine(), PrematchesListUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrematchesListContainerComponent {
  readonly selectedLeagueId = input<number>();

  private readonly updater = inject(PrematchesListUpdater);
  /**
   * One league is requested at a time, so its days are the first group. Without any group the days
   * are an empty list.
   */
  private readonly loadedDays = listOf(
    this.selectedLeagueId,
    this.updater,
    inject(MatchesDataSelectors)
      .getMatchesGroupedByLeagueAndSortedByDateAndSortedByGroupOrderOrAlphabetically()
      .pipe(map(([days = []]) => days)),
  );
  /**
   * Without a league the list is empty at once instead of undefined, so the template shows its
   * message.
   */
  protected readonly days = computed(() => (this.selectedLeagueId() ? this.loadedDays() : []));

  constructor() {
    announceMatchesList();
    effect(() => {
      const leagueId = this.selectedLeagueId();
      if (leagueId) {
        // Signals read inside init must not become dependencies of the effect; only another league
        // id may start it again.
        untracked(() => this.updater.init(leagueId));
      }
    });
  }
}
