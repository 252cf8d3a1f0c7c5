/*
 * Draws the given entries as links, in the given order and with no state of its own. Lines are
 * tracked by id, so a changed count updates its line in place; ids should therefore be unique. An
 * icon wins over a flag, and a flag is drawn even with an empty class, since the template only
 * checks for undefined.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SportsGroupEntry } from './create-sports-group-entry';

/** The lines of a level of the sports tree: sports, regions or leagues, each with the number of its matches. */
@Component({
  selector: 'sports-groups-entries',
  imports: [PreloaderComponent, RouterLink, UrlTreePipe, ZvkIconComponent],
  template: `
    @for (entry of entries(); track entry.id) {
      <a class="sports-group" [routerLink]="entry.url | urlTree: entry.queryParams">
        @if (entry.icon) {
          <zvk-icon [name]="entry.icon" />
        } @else if (entry.iconClass !== undefined) {
          <span class="sports-group__flag {{ entry.iconClass }}"></span>
        }
        <span class="sports-group__name">{{ entry.name }}</span>
        <span class="sports-group__count">{{ entry.count }}</span>
      </a>
    } @empty {
      <preloader [isEmpty]="true">A list está vazia&ngsp;</preloader>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsEntriesComponent {
  /**
   * An empty array shows the empty message, also when the entries are merely not there yet. A
   * change needs a new array, as an input signal doesn't notice a mutation.
   */
  readonly entries = input.required<readonly SportsGroupEntry[]>();
}
