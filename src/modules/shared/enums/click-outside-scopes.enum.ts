/** Tells a component which opened a menu that a click outside was its own, so that the menu stays open. */
export enum ClickOutsideScopes {
  sportsGroupsCompactListComponent = '1',
  liveSportsSliderComponent = '2',
  terminalFilterTimeButtonComponent = '3',
  liveComponent = '4',
  terminalMenuComponent = '5',
  terminalSportsGroupsSidebarContainerComponent = '6',
  terminalSportsGroupsPreSidebarComponent = '7',
}
