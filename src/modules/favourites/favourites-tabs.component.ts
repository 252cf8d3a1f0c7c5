/*
 * Draws a button for each tab; a click sets the filter model, which marks the button and tells the
 * parent.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { FavouritesFilter } from './favourites-filter.enum';

/** What the favourites' page shows: single matches, or leagues. */
@Component({
  selector: 'favourites-tabs',
  template: `
    @for (tab of tabs; track tab.filter) {
      @let isActive = tab.filter === filter();
      <button
        type="button"
        class="tab-bar__item"
        [class.is-active]="isActive"
        [attr.aria-pressed]="isActive"
        (click)="filter.set(tab.filter)"
      >
        {{ tab.name }}
      </button>
    }
  `,
  host: { class: 'tab-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesTabsComponent {
  /**
   * Required, so the parent decides which tab is open first. It may bind both ways, or take the
   * change and pass back a computed tab.
   */
  readonly filter = model.required<FavouritesFilter>();

  protected readonly tabs = [
    { filter: FavouritesFilter.events, name: 'eventos' },
    { filter: FavouritesFilter.leagues, name: 'ligas' },
  ];
}
