import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { FilterChipDirective } from '../sb-controls/filter-chip.directive';
import { TimeFiltersHandler } from './time-filters-handler';

/** The chips that narrow a list to the next hours or to what can be watched. The choice lives in the address. */
@Component({
  selector: 'time-filters-query-params',
  imports: [AsyncPipe, FilterChipDirective],
  templateUrl: './time-filters-query-params.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeFiltersQueryParamsComponent implements OnDestroy {
  private readonly handler = new TimeFiltersHandler(inject(Router), inject(Store), inject(ActivatedRoute));

  readonly tvFilterToggle$ = this.handler.tvFilterToggle$;
  readonly changeActiveFilter$ = this.handler.changeActiveFilter$;
  readonly timeFilterOptions$ = this.handler.getTimeFilterOptions();
  readonly activeTimeFilter$ = this.handler.getActiveTimeFilter();
  readonly isActiveTvFilter$ = this.handler.isActiveTvFilter();

  ngOnDestroy(): void {
    this.handler.unsubscribe();
  }
}
