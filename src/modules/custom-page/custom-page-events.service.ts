import { inject, Injectable } from '@angular/core';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map, Observable } from 'rxjs';

/** One of the two: a league or a match. */
export interface CustomPageItem {
  readonly leagueId?: number;
  readonly eventId?: number | string;
}

/** The page that an editor puts together from leagues and matches. */
export interface CustomPageData {
  readonly name: string;
  /** In the editor's order, which the page keeps. */
  readonly items?: readonly CustomPageItem[];
  readonly iconCssClass?: string;
  /** The menus mark the page as new. */
  readonly isNew?: boolean;
  /** The menus lead to the page. */
  readonly active?: boolean;
}

@Injectable({ providedIn: 'root' })
export class CustomPageEventsService {
  /** Nothing while no editor has written a page. */
  readonly customPageData$: Observable<CustomPageData | undefined> = inject(CmsService).customPage$.pipe(
    map(([page]) => page as CustomPageData | undefined),
  );
}
