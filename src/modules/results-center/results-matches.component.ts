/*
 * Shows the finished matches of the sport in the address and lets players narrow them by date. The
 * results service holds the dates, the list and its state, so this component mainly writes to the
 * service and tells it to load. Three things start a load: new route parameters, a message of the
 * date filter, and the leaving of a user who had chosen dates.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ParamMap, Router, RouterLink } from '@angular/router';
import { environment } from '@environments';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { ResultMatch } from '@modules/core/api/results/result-records';
import { ResultsService } from '@modules/core/api/results/results.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MyBetsAdditionalFiltersComponent } from '@modules/my-bets/list/my-bets-additional-filters.component';
import { DateFilter, MyBetsFiltersService } from '@modules/my-bets/services/my-bets-filters.service';
import { Helper } from '@modules/shared/helpers/helper';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { DateFormatUtcPipe } from '@modules/shared/pipes/date-format-utc.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { retryResults } from './retry-results';

/** The finished matches of a sport. */
@Component({
  selector: 'results-matches',
  imports: [
    DateFormatUtcPipe,
    LoadStateComponent,
    MyBetsAdditionalFiltersComponent,
    PaginationQueryParamsComponent,
    RouterLink,
    ZvkIconComponent,
  ],
  templateUrl: './results-matches.component.html',
  styleUrl: './results-matches.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class ResultsMatchesComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  protected readonly results = inject(ResultsService);

  /** Results of the second generation know no dates. */
  protected readonly hasDates = !environment.api2Enabled;
  private params?: ParamMap;

  constructor() {
    const bets = inject(MyBetsService);
    retryResults(() => this.results.retry());
    inject(MyBetsFiltersService)
      .getMessage()
      .pipe(takeUntilDestroyed())
      .subscribe(({ isApiFilter, filteredObject }) => {
        // Other messages of the filter service are passed over. One without an object counts as
        // two empty dates and so lifts the filter.
        if (isApiFilter) {
          this.filterByDates(filteredObject ?? {});
        }
      });
    whenUserGoes(() => this.forgetDates());
    this.route.paramMap.pipe(takeUntilDestroyed()).subscribe((params) => {
      this.params = params;
      // The pages of the sports and of the selections set this to true, so it has to be taken back
      // here.
      bets.additionalFiltersHidden = false;
      // The type comes from the route's data: 'virtual' below the virtual path, undefined
      // elsewhere.
      this.results.openSport(params.get('id') ?? '', this.route.snapshot.data['type'] as string | undefined);
    });
  }

  protected get isVirtual(): boolean {
    return this.results.groupType === 'virtual';
  }

  /**
   * The parts follow the order of the selections route. Match 12 of sport 5, 'futebol', leads to
   * '/br/resultados/5/12/futebol/' and the label of its participants, with 'virtual' before the 5
   * for a virtual sport.
   */
  protected linkTo(match: ResultMatch): readonly (number | string)[] {
    return [
      '/br/resultados',
      ...(this.isVirtual ? ['virtual'] : []),
      this.params?.get('id') ?? '',
      match.id,
      this.params?.get('sportsGroupName') ?? '',
      getParticipantsLabel(match),
    ];
  }

  /** The fields of the filter forget them, too. The open page stays: a longer list has it as well. */
  private forgetDates(): void {
    // Without a date there is nothing to forget, and the list isn't asked for again.
    if (this.results.matchesDateFrom || this.results.matchesDateTo) {
      this.results.matchesDateFrom = '';
      this.results.matchesDateTo = '';
      this.results.retry();
    }
  }

  private filterByDates({ dateFromValue, dateToValue }: DateFilter): void {
    // toISOString writes UTC: midnight on 1 March 2027, three hours behind UTC, becomes
    // '2027-03-01T03:00:00.000Z'. A side without a date is sent as ''.
    this.results.matchesDateFrom = dateFromValue ? dateFromValue.toISOString() : '';
    this.results.matchesDateTo = dateToValue ? dateToValue.toISOString() : '';
    // The call is given no dates, so both have to be in the service before it.
    this.results.getAllMatches(true);
    // Other days begin with the first page.
    const extras = { relativeTo: this.route, queryParamsHandling: 'merge', replaceUrl: true } as const;
    // The null removes page from the address, merge keeps the other parameters, and replaceUrl
    // adds no step to the browser's history.
    void this.router.navigate([], { ...extras, queryParams: { page: null } });
  }
}

/** The end of a match's address. */
export function getParticipantsLabel({ participants, name = '' }: ResultMatch): string {
  const { home, away } = participants ?? {};
  // A missing side is dropped together with the '-vs-', so home alone gives just its name. The
  // match's own name serves only where there are no participants.
  return Helper.stringToUrl(participants ? [home, away].filter(Boolean).join('-vs-') : name);
}
