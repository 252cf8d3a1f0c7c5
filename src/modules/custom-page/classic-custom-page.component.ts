import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { TimeFiltersComponent } from '@modules/shared/time-filters/time-filters.component';
import { CustomPageEventsService } from './custom-page-events.service';
import { CustomPageSportsSliderComponent } from './custom-page-sports-slider.component';

/** The editor's page in the first generation of the offer. */
@Component({
  selector: 'classic-custom-page',
  imports: [CustomPageSportsSliderComponent, MatchesListComponent, NoContentComponent, TimeFiltersComponent],
  template: `
    <time-filters [canTurnOffActive]="false" />
    @if (events(); as chosen) {
      <custom-page-sports-slider [name]="page()?.name ?? ''" [events]="chosen" />
      <!-- A list without leagues would hold all there are. -->
      @if (chosen.leagueId.length > 0) {
        <matches-list
          hasTimeFilters
          sortBy="dateMultiCombinedAndCustomCms"
          [sportsGroupsId]="chosen.leagueId"
          [customEvents]="chosen"
        />
      } @else {
        <no-content title="não há eventos disponíveis" [isProjectionTitle]="true" [isProjectionDescription]="true" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClassicCustomPageComponent {
  private readonly promotedEvents = inject(PromotedEventsService);

  protected readonly page = toSignal(inject(CustomPageEventsService).customPageData$);
  protected readonly events = computed(() => {
    const items = this.page()?.items;
    return items && this.promotedEvents.transformEventsInput(items);
  });
}
