/*
 * Derives both strips from one list of matches, crosswise: the active region cuts the sports, and
 * the active sport cuts the regions. A choice by the user isn't stored here but goes to the
 * navigation handler, and the marks move when the filterer's streams tell a new value.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { compareNames } from '@modules/shared/helpers/compare-names';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { Matches } from '../selectors/match-groups';
import { disciplinesOf } from '../selectors/match-order';
import { SportsGroupsGridViewPromotedUiHandler } from '../widgets/sports-regions-bar/sports-groups-grid-view-promoted-ui-handler';
import { SportsRegionsBarComponent } from '../widgets/sports-regions-bar/sports-regions-bar.component';
import { LiveConferenceFilterer } from './live-conference-filterer';

/** Two strips above the live matches, one of sports and one of regions. Each offers only what the other leaves. */
@Component({
  selector: 'sports-groups-live-mobile-topbar-from-matches',
  imports: [SportsRegionsBarComponent],
  template: `
    <sports-regions-bar
      [disciplines]="disciplines()"
      [regions]="regions()"
      [activeDisciplineId]="activeDisciplineId()"
      [activeRegionLabel]="activeRegionLabel()"
      (disciplineChange)="navigation.navigateToLiveFilteredDiscipline($event)"
      (regionChange)="navigation.navigateToLiveFilteredRegion($event)"
    />
  `,
  providers: [SportsGroupsGridViewPromotedUiHandler],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveConferenceTopbarComponent {
  readonly matches = input.required<Matches>();

  private readonly filterer = inject(LiveConferenceFilterer);

  protected readonly navigation = inject(SportsGroupsGridViewPromotedUiHandler);
  protected readonly activeDisciplineId = toSignal(this.filterer.disciplineId$);
  protected readonly activeRegionLabel = toSignal(this.filterer.regionLabel$);

  /**
   * The active sport is left out of account here, as the strip would otherwise shrink to that
   * sport and offer no way to another. Without a region all matches count. The deep comparison
   * keeps the former array when new matches yield the same sports, so the bar isn't given a new
   * input for nothing.
   */
  protected readonly disciplines = computed(
    () => {
      const region = this.activeRegionLabel();
      return disciplinesOf(this.matches().filter((match) => !region || match.region.label === region));
    },
    { equal: deepEqual },
  );
  /**
   * With sport 1 active, matches of the sports 1, 1 and 2 give the regions of the first two. An
   * undefined sport lets all through.
   */
  protected readonly regions = computed(
    () => {
      const disciplineId = this.activeDisciplineId();
      return regionsOf(this.matches().filter(({ discipline }) => !disciplineId || discipline.id === disciplineId));
    },
    { equal: deepEqual },
  );
}

function regionsOf(matches: Matches): readonly SportsGroupApi2[] {
  // Keyed by label, so several matches of one region leave a single entry, the one of the last
  // match.
  const regions = new Map(matches.map(({ region }) => [region.label, region]));
  return [...regions.values()].sort((a, b) => compareNames(a.name, b.name));
}
