/*
 * Shows up to five coming matches under shared market columns. The store is asked for a day ahead
 * and reloaded by the minute, but the list on screen is taken only once for each turn of the Soon
 * tab. From that list follow the columns, the rows and the loading state.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { MarketSelectComponent } from '@modules/matches-list/market-select/market-select.component';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { filterMatches } from '@modules/matches-list/services/filter-matches';
import { SortMatchesService } from '@modules/matches-list/services/sort-matches.service';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { Match } from '@modules/shared/models/match';
import { findSharedColumns } from '@modules/tv-matches-list/choose-tv-markets';
import { TvMatchItemComponent } from '@modules/tv-matches-list/tv-match-item.component';
import { everyMinute } from '@modules/tv-shared/every-minute';
import { filter, map, startWith, switchMap, take } from 'rxjs';
import { TvMainTab } from './tv-main-tab.enum';
import { TvMainViewService } from './tv-main-view.service';

const DATE_TO_HOURS = 24;
/**
 * Applied after filtering and sorting, so these are the five earliest of those left.
 */
const SHOWN_MATCHES = 5;

/** The next matches to begin, as they stand when their turn comes. */
@Component({
  selector: 'soon',
  imports: [MarketSelectComponent, TvMatchItemComponent],
  template: `
    <div class="row kr-table-information single matches-group">
      <div class="main-title"></div>
      @for (column of columns(); track $index) {
        <div class="odds-container"><market-select [column]="column" /></div>
      }
    </div>
    <div class="main-screen-segment">
      @for (match of matches(); track match.id) {
        <div class="main-screen-row" tv-match-item [matchData]="match" [namedColumns]="columns()"></div>
      }
    </div>
  `,
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvSoonComponent {
  private readonly store = inject(MatchesListStore);
  private readonly sorter = inject(SortMatchesService);
  private readonly service = inject(TvMainViewService);
  private readonly types = inject(PrimaryMarketTypesService).types;
  /**
   * Drops the time before the first answer, when there is no list. An empty array is truthy and
   * passes as an answer. toObservable repeats its latest value to a new subscriber, so a later
   * turn starts at once with the newest list held.
   */
  private readonly answers$ = toObservable(this.store.matches).pipe(filter((matches) => !!matches));

  /** The screen may come back to its turn, and then waits for the first answer. */
  private readonly next = toSignal(
    this.service.activeTabChangedSubject$.pipe(
      startWith(this.service.activeTab()),
      filter((tab) => tab === TvMainTab.Soon),
      switchMap(() => this.answers$.pipe(take(1))),
      map((matches) => this.takeNext(matches)),
    ),
  );
  /**
   * True for an empty list as well, so a day without matches does not count as still loading.
   */
  readonly isLoaded = computed(() => !!this.next());
  protected readonly matches = computed(() => this.next() ?? []);
  /**
   * Worked out from the chosen matches together, so that the heading and all rows share the same
   * columns.
   */
  protected readonly columns = computed(() => findSharedColumns(this.matches(), this.types()));

  constructor() {
    // The dateTo field stands below, but field initializers run before the constructor body, so it
    // is set by now. A function is passed so that the end of the day ahead, 24 times 3,600,000 ms
    // from now, can be worked out again.
    this.store.follow(() => ({ dateTo: this.dateTo }));
    // A reload does not change the rows on show, because take(1) has already closed the stream for
    // this turn; it keeps the answer fresh for the next one.
    everyMinute(() => this.store.reload());
  }

  /** Anew for each request. */
  private readonly dateTo = (): string => new Date(operatorNow() + 3_600_000 * DATE_TO_HOURS).toISOString();

  /**
   * Leaves out live matches, those without participants and those whose start has passed. The last
   * test matters because the held answer may be older than the turn: at 15:00 a match set for
   * 14:59 is dropped even if it is not marked live.
   */
  private takeNext(matches: readonly Match[]): readonly Match[] {
    const coming = filterMatches(matches, { isLive: false }).filter(
      ({ date, participants }) => participants && Date.parse(date) > operatorNow(),
    );
    return this.sorter.sortMatchesByDate(coming).slice(0, SHOWN_MATCHES);
  }
}
