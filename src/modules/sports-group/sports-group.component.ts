import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { FilteredSportsGroup } from '@modules/core/api/classic/filtered-sports-groups.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { NavigateFromTypes } from '@modules/shared/enums/navigate-from-types.enum';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { switchMap } from 'rxjs';
import { countMatches, SportsGroupsType } from './count-matches';

const ROOT = 1;

/** The line of a sport, a region or a league of the first-generation offer. Without matches there is none. */
@Component({
  selector: 'sports-group',
  imports: [RouterLink, UrlTreePipe, ZvkIconComponent],
  template: `
    @if (group().name && matchesCount()) {
      <a class="sports-group" [routerLink]="linkToSportsGroup() | urlTree">
        @if (isSport()) {
          <zvk-icon [name]="icon()" />
        } @else {
          <span class="sports-group__flag {{ icon() }}"></span>
        }
        <span class="sports-group__name">{{ group().name }}</span>
        <span class="sports-group__count" [class.is-blinking]="group()[changeMark()]" (animationend)="onBlinked()">
          {{ matchesCount() }}
        </span>
      </a>
    }
  `,
  styleUrl: './sports-group.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupComponent {
  readonly group = input.required<FilteredSportsGroup>();
  readonly type = input.required<SportsGroupsType>();
  /** In place of the group's own: the leagues of a region have its flag. */
  readonly groupIconLabel = input<string>();

  private readonly sportsGroups = inject(SportsGroupsService);

  protected readonly matchesCount = computed(() => countMatches(this.group(), this.type()));
  protected readonly isSport = computed(() => this.group().parentId === ROOT);
  protected readonly icon = computed(() => this.groupIconLabel() || this.group().label);
  protected readonly changeMark = computed(() => `${this.type()}Change` as const);
  /** The breadcrumb doesn't offer the page of a single match's group as a way back. */
  private readonly target = computed(
    () => ({
      id: this.group().id,
      fragment: this.matchesCount() === 1 ? NavigateFromTypes.NAVIGATE_FROM_SINGLE_SPORTS_GROUP : undefined,
    }),
    { equal: deepEqual },
  );
  protected readonly linkToSportsGroup = toSignal(
    toObservable(this.target).pipe(
      switchMap(({ id, fragment }) => this.sportsGroups.getLinkToSportsGroupFromAnywhere(id, null, { fragment })),
    ),
  );

  protected onBlinked(): void {
    this.sportsGroups.forgetChange(this.group().id, this.changeMark());
  }
}
