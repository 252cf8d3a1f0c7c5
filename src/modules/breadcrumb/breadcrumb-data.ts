import { inject } from '@angular/core';
import { CustomPageEventsService } from '@modules/custom-page/custom-page-events.service';
import { Store } from '@ngrx/store';
import { Breadcrumb } from '@store/router/router-state';
import { catchError, Observable, of, startWith } from 'rxjs';
import { BreadcrumbPage, selectBreadcrumbPage } from './breadcrumb-page';

/** What one breadcrumb bar shows, and which of its entries lead on. Each generation of the offer knows it in its way. */
export abstract class BreadcrumbData {
  protected readonly page$ = inject(Store).select(selectBreadcrumbPage);
  protected readonly customPageData$ = inject(CustomPageEventsService).customPageData$.pipe(
    catchError(() => of(undefined)),
    startWith(undefined),
  );

  abstract getPage(): Observable<BreadcrumbPage>;

  abstract checkIfCanNavigate(subPage: string | undefined, entry: Breadcrumb): Observable<boolean>;

  /** Where the way back from a page of coming matches ends. */
  abstract getLastNotEmptyBreadcrumb(entries: readonly Breadcrumb[]): Breadcrumb | undefined;
}
