/*
 * Shows the sports groups below one parent as a list of entries, with a preloader while they load
 * and a retry when loading fails. The base class supplies the states that the template reads, so
 * this class adds settings and one override. The groups come through the `SportsGroupsLevel`
 * token, bound here to a level that keeps groups with prematch matches only. That binding stands
 * after `provideSportsGroupsGrid()`, because the last provider of a token wins.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { provideSportsGroupsGrid } from '@modules/sports-groups-container/grid/provide-sports-groups-grid';
import { SportsGroupsEntriesComponent } from '@modules/sports-groups-container/grid/sports-groups-entries.component';
import { SportsGroupsLevel } from '@modules/sports-groups-container/grid/sports-groups-level';
import { SportsGroupsLevelView } from '@modules/sports-groups-container/grid/sports-groups-level-view';
import { SportsGroupsGridViewPromotedUrlHandler } from '@modules/sports-groups-container/recommendations/sports-groups-grid-view-promoted-url-handler';
import { Observable, of } from 'rxjs';
import { BetBuilderSportsGroupsLevel } from './bet-builder-sports-groups-level';

/** One level of the bet builder's tree: its sports, the regions of a sport, or the leagues of a region. */
@Component({
  selector: 'bet-builder-sports-groups-menu',
  imports: [LoadFailedComponent, PreloaderComponent, SeoSportsGroupExtraComponent, SportsGroupsEntriesComponent],
  template: `
    @if (hasFailed()) {
      <load-failed (retry)="selectors.retry()" />
    } @else if (isLoading()) {
      <preloader [isLoading]="true" />
    } @else {
      <sports-groups-entries [entries]="entries()" />
    }
    <seo-sports-group-extra />
  `,
  styles: ':host { display: block; }',
  providers: [
    provideSportsGroupsGrid(),
    { provide: SportsGroupsLevel, useClass: BetBuilderSportsGroupsLevel },
    SportsGroupsGridViewPromotedUrlHandler,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBuilderSportsGroupsMenuComponent extends SportsGroupsLevelView {
  constructor() {
    super();
    // `controller` belongs to the base class, so it can be reached only after `super()`.
    this.controller.changeConfig({ filterEmptyCount: true });
  }

  /** There are none here. */
  protected override recommendationsSettled(): Observable<unknown> {
    // Emits at once and completes, so whoever waits for the recommendations goes on without a
    // delay.
    return of(true);
  }
}
