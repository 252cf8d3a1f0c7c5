import { Injectable } from '@angular/core';

/** What the shown page says about itself. */
@Injectable({ providedIn: 'root' })
export class PageService {
  /** The section of the current route; nothing on a route that names none. */
  subPage: string | undefined;
}
