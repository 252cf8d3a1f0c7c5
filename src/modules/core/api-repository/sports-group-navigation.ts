import { NavigationExtras } from '@angular/router';

/** Where the router goes: to the page of one sports group. */
export interface SportsGroupNavigation {
  readonly commands: readonly (string | number)[];
  readonly navigationExtras?: NavigationExtras;
}

/** The same as an address for a link. The extras' query isn't part of it. */
export interface SportsGroupLink {
  readonly url: string;
  readonly extras?: NavigationExtras;
}
