/*
 * Turns the 'matches' parameter of the address into a list of ids and passes it to one of two
 * match lists, chosen by the api2Enabled setting. The older list is fetched as separate code, and
 * the placeholder stands in until that has loaded. While the page lives it also holds the shared
 * view state: no selected matches, the standard single view and a visible type filter.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { MatchVizuTypeFilterService } from '@modules/match-vizu-type-filter/match-vizu-type-filter.service';
import { LiveConferenceContainerComponent } from '@modules/matches-container/live-conference/live-conference-container.component';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { SingleViewTypeService } from '@modules/shared/services/page/single-view-type.service';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { map } from 'rxjs';
import { LiveMatchesComponent } from './live-matches.component';

/**
 * Held by the module, not the component, so that later visits to the page use the same loader.
 */
const listCode = new LateCode(() => import('./live-matches.component'));

/** The page of all live matches, or of those alone that its address names. */
@Component({
  selector: 'live-conference-view',
  imports: [CodeFailedComponent, LiveConferenceContainerComponent, LiveMatchesComponent],
  template: `
    @if (isApi2Enabled) {
      <live-conference-container [selectedMatchesIds]="matchesIds()" />
    } @else {
      @defer (when listCode.load()) {
        <live-matches [matchesIds]="matchesIds()" />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveConferenceViewComponent {
  /**
   * Templates see only members of the class, hence this second name for the module's constant.
   */
  protected readonly listCode = listCode;
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  /**
   * 'matches=12,,15' gives ['12', '15']. Splitting an empty string yields one empty entry, so the
   * filter is what turns a missing parameter into an empty list. Every change of the query builds
   * a new array; the deep comparison keeps equal ones from reaching the lists as a change.
   */
  protected readonly matchesIds = toSignal(
    queryOfPage().pipe(
      map((query) => (query.get('matches') ?? '').split(',').filter(Boolean)),
      distinctDeep(),
    ),
    { initialValue: [] },
  );

  constructor() {
    const { shouldBeVisible$ } = inject(MatchVizuTypeFilterService);
    // Runs before the child list exists, so the selection which that list later makes from its
    // matches is not wiped.
    inject(SelectedSportsViewService).setSelectedMatches([]);
    // The matches that are ticked beside the page open in it, not side by side.
    inject(SingleViewTypeService).singleViewType = SingleViewType.standard;
    shouldBeVisible$.next(true);
    // The filter's visibility belongs to a shared service and would outlast the page if it were
    // not taken back here.
    inject(DestroyRef).onDestroy(() => shouldBeVisible$.next(false));
  }
}
