import { Provider } from '@angular/core';
import { Loader } from '@modules/core/loading/loader';
import { SingleEventNavigationManager } from '@modules/matches-container/single-event-navigation/single-event-navigation-manager';
import { SportsGroupsGridViewDataSelectors } from './sports-groups-grid-view-data-selectors';
import { SportsGroupsGridViewController } from './sports-groups-grid-view.controller';
import { SportsGroupsLevel } from './sports-groups-level';

/** For the providers of a component that shows one level of the sports tree. */
export function provideSportsGroupsGrid(): Provider[] {
  return [
    Loader,
    SportsGroupsLevel,
    SportsGroupsGridViewDataSelectors,
    SingleEventNavigationManager,
    SportsGroupsGridViewController,
  ];
}
