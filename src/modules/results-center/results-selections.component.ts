/*
 * Lists how the selections of one match ended, page by page. The component takes the kind, the
 * sport and the match from the address, puts them into the results service and starts the load,
 * and the template reads the selections and their state from that same service. The pagination
 * counts pages from one and the service from zero, hence the subtraction in the template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import { environment } from '@environments';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { ResultsService } from '@modules/core/api/results/results.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MyBetsFiltersService } from '@modules/my-bets/services/my-bets-filters.service';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { retryResults } from './retry-results';

/** How each selection of a finished match has ended. */
@Component({
  selector: 'results-selections',
  imports: [LoadStateComponent, PaginationQueryParamsComponent],
  template: `
    <table class="sb-table">
      <thead>
        <tr>
          <th>nome do mercado</th>
          <th>nome</th>
          <th>resultado</th>
        </tr>
      </thead>
      <tbody>
        @for (selection of results.pagedSelections; track selection.id) {
          <tr>
            <td>{{ selection.marketName }}</td>
            <td>{{ selection.name }}</td>
            <td>{{ selection.result }}</td>
          </tr>
        }
      </tbody>
    </table>
    <pagination-query-params
      [itemsCount]="results.selectionsCount"
      [itemsPerPage]="results.itemsPerPage"
      [isOutdated]="results.isLoading || results.hasFailed"
      (pageChange)="results.getSelectionsPage($event - 1)"
    />
    <load-state
      [content]="results.selections"
      [isLoading]="results.isLoading"
      [hasFailed]="results.hasFailed"
      emptyText="A lista está vazia"
      (retry)="results.retry()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class ResultsSelectionsComponent {
  protected readonly results = inject(ResultsService);

  constructor() {
    const route = inject(ActivatedRoute);
    // The flag belongs to a service and not to this page. The list of matches, from which players
    // come here, sets it to false.
    inject(MyBetsService).additionalFiltersHidden = true;
    inject(MyBetsFiltersService).hide();
    retryResults(() => this.results.retry());
    // The router keeps the component when only the parameters change, so another match has to be
    // loaded from here and not just once at the start.
    route.params.pipe(takeUntilDestroyed()).subscribe(({ groupId, matchId }: Params) => {
      this.results.groupType = route.snapshot.data['type'] as string | undefined;
      this.results.sportsGroupId = Number(groupId);
      // The second generation gets the id as the text it is in the address, the other as a number:
      // '12' becomes 12.
      this.results.matchId = environment.api2Enabled ? (matchId as string) : Number(matchId);
      // Comes last, because the call names no match: it relies on the three fields set above.
      this.results.getAllSelections(true);
    });
  }
}
