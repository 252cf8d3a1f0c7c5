import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/matches-container/widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { TimeFiltersQueryParamsComponent } from '@modules/shared/time-filters/time-filters-query-params.component';
import { PromotedCompetitionController } from '@modules/sports-groups-container/recommendations/promoted-competition.controller';
import { RecommendedLeaguesComponent } from '@modules/sports-groups-container/recommendations/recommended-leagues.component';
import { CustomPageApi2Selectors } from './custom-page-api2-selectors';
import { CustomPageApi2Shared } from './custom-page-api2-shared.service';

/** The leagues of the editor's page in the second generation of the offer, with the filters for all of the page. */
@Component({
  selector: 'custom-page-grid-view',
  imports: [NoContentComponent, RecommendedLeaguesComponent, TimeFiltersQueryParamsComponent],
  template: `
    <time-filters-query-params />
    <recommended-leagues
      [title]="page()?.name ?? ''"
      [leagues]="leagues() ?? null"
      [disciplines]="disciplines() ?? null"
      [isLoading]="isLoading()"
      [hasShowAll]="false"
      (open)="uiHandler.navigateToLeague($event)"
    />
    @if (leagues()?.length === 0) {
      <no-content title="não há eventos disponíveis" [isProjectionTitle]="true" [isProjectionDescription]="true" />
    }
  `,
  providers: [PromotedCompetitionController, CustomPageApi2Selectors, SportsGroupsGridViewPromotedUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomPageGridViewComponent {
  private readonly shared = inject(CustomPageApi2Shared);
  private readonly selectors = inject(CustomPageApi2Selectors);
  protected readonly uiHandler = inject(SportsGroupsGridViewPromotedUiHandler);

  protected readonly page = toSignal(this.shared.customPageData$);
  protected readonly leagues = toSignal(this.selectors.getLeaguesWithTimeFilter());
  protected readonly disciplines = toSignal(this.shared.disciplines$);
  protected readonly isLoading = toSignal(this.selectors.isTimeFilterWorking(), { requireSync: true });
}
