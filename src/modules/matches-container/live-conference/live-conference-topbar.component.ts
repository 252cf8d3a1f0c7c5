import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SportsGroupsGridViewPromotedUiHandler } from '@modules/sports-groups-container/recommendations/sports-groups-grid-view-promoted-ui-handler';
import { compareNames, disciplinesOf } from '../selectors/match-order';
import { Matches } from '../selectors/match-groups';
import { DisciplinesTabsComponent } from '../widgets/disciplines-tabs/disciplines-tabs.component';
import { LiveConferenceFilterer } from './live-conference-filterer';

/** Two strips above the live matches, one of sports and one of regions. Each offers only what the other leaves. */
@Component({
  selector: 'sports-groups-live-mobile-topbar-from-matches',
  imports: [CenterElementDirective, DisciplinesTabsComponent, ScrollIntoActiveVisibleDirective, ZvkIconComponent],
  template: `
    @let disciplineId = activeDisciplineId();
    <disciplines-tabs
      [disciplines]="disciplines()"
      [activeDiscipline]="activeDiscipline()"
      (activeDisciplineChange)="navigation.navigateToLiveFilteredDiscipline($event.id)"
    >
      <button
        type="button"
        class="disciplines-tabs__entry icon-state-toggle"
        [class.is-active]="!disciplineId"
        [attr.aria-pressed]="!disciplineId"
        (click)="navigation.navigateToLiveFilteredDiscipline()"
      >
        <zvk-icon name="az" />
        <span class="disciplines-tabs__name">A - Z</span>
      </button>
    </disciplines-tabs>
    @let regionLabel = activeRegionLabel();
    <div #strip class="sb-bet-nav">
      <button
        type="button"
        class="sb-bet-nav__item"
        [class.is-active]="!regionLabel"
        [attr.aria-pressed]="!regionLabel"
        [centerElement]="{ containerRef: strip }"
        (click)="navigation.navigateToLiveFilteredRegion()"
      >
        tudo
      </button>
      @for (region of regions(); track region.label) {
        @let isActive = region.label === regionLabel;
        <button
          type="button"
          class="sb-bet-nav__item"
          [class.is-active]="isActive"
          [attr.aria-pressed]="isActive"
          [scrollIntoVisibleWhenActive]="isActive"
          [centerElement]="{ containerRef: strip }"
          (click)="navigation.navigateToLiveFilteredRegion(region.label)"
        >
          <span class="league-head__flag {{ region.label }}"></span>{{ region.name }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .league-head__flag {
      display: inline-block;
      margin-right: 6px;
      vertical-align: -2px;
    }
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

  protected readonly disciplines = computed(
    () => {
      const region = this.activeRegionLabel();
      return disciplinesOf(this.matches().filter((match) => !region || match.region.label === region));
    },
    { equal: deepEqual },
  );
  protected readonly regions = computed(
    () => {
      const disciplineId = this.activeDisciplineId();
      return regionsOf(this.matches().filter(({ discipline }) => !disciplineId || discipline.id === disciplineId));
    },
    { equal: deepEqual },
  );
  protected readonly activeDiscipline = computed(() =>
    this.disciplines().find(({ id }) => id === this.activeDisciplineId()),
  );
}

function regionsOf(matches: Matches): readonly SportsGroupApi2[] {
  const regions = new Map(matches.map(({ region }) => [region.label, region]));
  return [...regions.values()].sort((a, b) => compareNames(a.name, b.name));
}
