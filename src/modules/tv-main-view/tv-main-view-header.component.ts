/*
 * Draws the names of the tabs and a progress bar, both led by the same active tab signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TvMainTab } from './tv-main-tab.enum';
import { TvMainViewService } from './tv-main-view.service';

/** Names what the main screen shows by turns, and marks whose turn it is. */
@Component({
  selector: 'div[tv-main-view-header]',
  template: `
    <ul>
      @for (tab of tabs; track tab.id) {
        <li [class.menu-active-item]="tab.id === activeTab()">
          <span>{{ tab.name }}</span>
        </li>
      }
    </ul>
    <div class="progress-bar progress-bar-{{ activeTab() }}"></div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvMainViewHeaderComponent {
  /**
   * In the class of the bar the tab appears as its number, progress-bar-0 for Live up to
   * progress-bar-2 for Top, so a new order in the enum would change these names.
   */
  protected readonly activeTab = inject(TvMainViewService).activeTab;
  /**
   * Kept in the same order as tabsOrder in the service, so that the mark moves along the list.
   */
  protected readonly tabs = [
    { id: TvMainTab.Live, name: 'ao vivo' },
    { id: TvMainTab.Soon, name: 'em breve' },
    { id: TvMainTab.Top, name: 'top 5 de apostas' },
  ];
}
