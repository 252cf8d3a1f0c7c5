/*
 * Draws the strips from its inputs and reports clicks through its outputs, without keeping a
 * choice of its own. A click emits the id of a sport or the label of a region, or undefined for
 * the entry that stands for all. The mark moves only when the parent hands back a new active id or
 * label, so a parent that ignores the outputs leaves the strips as they were.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { FilterChipDirective } from '@modules/shared/sb-controls/filter-chip.directive';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { Discipline, DisciplinesTabsComponent } from '../disciplines-tabs/disciplines-tabs.component';

/**
 * The label is the key of the loop, the class of the flag and the value emitted, so it has to be
 * unique within the list.
 */
type Region = Pick<Discipline, 'name' | 'label'>;

/** Two strips above a list, one of sports and one of regions, each with an entry for all of them. */
@Component({
  selector: 'sports-regions-bar',
  imports: [
    CenterElementDirective,
    DisciplinesTabsComponent,
    FilterChipDirective,
    ScrollIntoActiveVisibleDirective,
    ZvkIconComponent,
  ],
  template: `
    @if (disciplines(); as disciplines) {
      @let disciplineId = activeDisciplineId();
      <disciplines-tabs
        [disciplines]="disciplines"
        [activeDiscipline]="activeDiscipline()"
        (activeDisciplineChange)="disciplineChange.emit($event.id)"
      >
        <button
          type="button"
          class="disciplines-tabs__entry icon-state-toggle"
          [class.is-active]="!disciplineId"
          [attr.aria-pressed]="!disciplineId"
          (click)="disciplineChange.emit(undefined)"
        >
          <zvk-icon name="az" />
          <span class="disciplines-tabs__name">A - Z</span>
        </button>
      </disciplines-tabs>
    }
    @if (regions(); as regions) {
      @let regionLabel = activeRegionLabel();
      <div #strip class="sb-bet-nav">
        <button
          [filterChip]="!regionLabel"
          [centerElement]="{ containerRef: strip }"
          (click)="regionChange.emit(undefined)"
        >
          {{ allRegions() }}
        </button>
        @for (region of regions; track region.label) {
          @let isActive = region.label === regionLabel;
          <button
            [filterChip]="isActive"
            [scrollIntoVisibleWhenActive]="isActive"
            [centerElement]="{ containerRef: strip }"
            (click)="regionChange.emit(region.label)"
          >
            <span class="league-head__flag {{ region.label }}"></span>{{ region.name }}
          </button>
        }
      </div>
    }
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsRegionsBarComponent {
  /** Without them the strip is missing. */
  readonly disciplines = input<readonly Discipline[]>();
  /**
   * Undefined leaves the strip out. An empty list still draws it, with the entry for all regions
   * alone.
   */
  readonly regions = input<readonly Region[]>();
  /**
   * Without an id the "A - Z" entry is marked. An id that isn't in the list marks neither that
   * entry nor a sport.
   */
  readonly activeDisciplineId = input<number>();
  /**
   * Null, undefined and an empty text all mark the entry for all regions.
   */
  readonly activeRegionLabel = input<string | null>();
  /** The text of the entry for all regions. */
  readonly allRegions = input('tudo');

  /** Undefined stands for all. */
  readonly disciplineChange = output<number | undefined>();
  /**
   * Carries the label and not an id, in the same form in which `activeRegionLabel` comes back.
   */
  readonly regionChange = output<string | undefined>();

  /**
   * The tabs want the whole record, while the parent knows only its id. It is undefined while
   * nothing is chosen or the list lacks the id.
   */
  protected readonly activeDiscipline = computed(() =>
    this.disciplines()?.find(({ id }) => id === this.activeDisciplineId()),
  );
}
