import { Injectable } from '@angular/core';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { catchError, defer, finalize, firstValueFrom, map, Observable, of, tap } from 'rxjs';
import { ResultMatch, ResultSelection, ResultSport } from './result-records';
import { ResultsRequests } from './results-requests';

const VIRTUAL = 'virtual';

/** The results of finished matches. Its pages set what they want to see, and show what it holds. */
@Injectable({ providedIn: 'root' })
export class ResultsService extends ResultsRequests {
  private readonly sports = new KeptResponses<string, ResultSport[]>();

  /** For names alone: the state of the pages stays as it is. */
  readonly getSports$ = this.keptSports('all').pipe(catchError(() => of([])));
  readonly virtualSports$ = this.keptSports(VIRTUAL).pipe(catchError(() => of([])));

  matches: ResultMatch[] = [];
  /** On the server, of the current sport. Whoever asks for sports changes `totalItemsCount`. */
  matchesCount = 0;
  pagedMatches: ResultMatch[] = [];
  selections: ResultSelection[] = [];
  /** On the server, of the current match. */
  selectionsCount = 0;
  pagedSelections: ResultSelection[] = [];
  isLoading = false;
  /** What was asked for last could not load: until it is asked for again, nothing there doesn't mean that there is nothing. */
  hasFailed = false;

  private type?: string;
  private matchesPage = 0;
  private selectionsPage = 0;
  private openList?: 'matches' | 'selections';

  get groupType(): string | undefined {
    return this.type;
  }

  /** "virtual" or anything else. The selections of the last match go. */
  set groupType(type: string | undefined) {
    this.selections = [];
    this.selectionsCount = 0;
    this.pagedSelections = [];
    this.type = type;
  }

  /** For the page of the sports, as is the next one. */
  getResultsSportsGroups(): Observable<ResultSport[]> {
    return this.watch(this.keptSports('all')).pipe(
      catchError(() => of([])),
      tap(({ length }) => this.getResultsCount(length)),
    );
  }

  getVirtualSportsGroups(): Observable<ResultSport[]> {
    return this.watch(this.keptSports(VIRTUAL)).pipe(catchError(() => of([])));
  }

  getResultsCount(count: number): void {
    this.totalItemsCount = count;
  }

  /** Turns to the matches of a sport. Those of the one before must not stand under its name. */
  openSport(sportsGroupId: string, type: string | undefined): void {
    this.groupType = type;
    this.sportsGroupId = sportsGroupId;
    this.matchesDateFrom = '';
    this.matchesDateTo = '';
    this.matches = [];
    this.pagedMatches = [];
    this.matchesCount = 0;
    this.getAllMatches(true);
  }

  getAllMatches(force = false): void {
    if (force) {
      this.markDirty();
    }
    this.getMatchesPage(0);
  }

  getMatchesPage(page: number): void {
    this.turnTo('matches');
    this.matchesPage = page;
    this.openPage(
      page,
      () =>
        this.load(this.requestMatches(this.isVirtual())).pipe(
          tap((matches) => {
            this.matches = matches;
            this.matchesCount = this.totalItemsCount;
          }),
        ),
      () => (this.pagedMatches = this.cutPage(this.matches, this.matchesPage)),
    );
  }

  getAllSelections(force = false): void {
    if (force) {
      this.markDirty();
    }
    this.getSelectionsPage(0);
  }

  getSelectionsPage(page: number): void {
    this.turnTo('selections');
    this.selectionsPage = page;
    this.openPage(
      // The second generation has them all in one range.
      this.isApi2 ? 0 : page,
      () =>
        this.load(this.requestSelections(this.isVirtual())).pipe(
          tap((selections) => {
            this.selections = selections;
            this.selectionsCount = this.totalItemsCount;
          }),
        ),
      () => (this.pagedSelections = this.cutPage(this.selections, this.selectionsPage)),
    );
  }

  /** Asks again for the page that could not load. */
  retry(): void {
    this.markDirty();
    if (this.openList === 'selections') {
      this.getSelectionsPage(this.selectionsPage);
    } else {
      this.getMatchesPage(this.matchesPage);
    }
  }

  /** The matches of the current range. */
  getMatchesData(): Promise<ResultMatch[]> {
    return this.promise(this.requestMatches(this.isVirtual()));
  }

  getSelectionsData(): Promise<ResultSelection[]> {
    return this.promise(this.requestSelections(this.isVirtual()));
  }

  /** One request serves for as long as the app runs. After a failure the next one who asks sends another. */
  private keptSports(key: string): Observable<ResultSport[]> {
    return this.sports
      .get(key, this.requestSports())
      .pipe(map((sports) => (key === VIRTUAL ? sports.filter(({ type }) => type === VIRTUAL) : sports)));
  }

  private load<Item>(items$: Observable<Item[]>): Observable<Item[]> {
    this.isLoading = true;
    return this.watch(items$).pipe(finalize(() => (this.isLoading = false)));
  }

  private watch<Item>(items$: Observable<Item[]>): Observable<Item[]> {
    return defer(() => {
      this.hasFailed = false;
      return items$.pipe(tap({ error: () => (this.hasFailed = true) }));
    });
  }

  /** Both lists share the range, so each has to load anew after the other. */
  private turnTo(list: 'matches' | 'selections'): void {
    if (this.openList !== list) {
      this.openList = list;
      this.markDirty();
    }
  }

  private isVirtual(): boolean {
    return this.type === VIRTUAL;
  }

  private promise<Item>(items$: Observable<Item[]>): Promise<Item[]> {
    return firstValueFrom(items$.pipe(catchError((error: unknown) => this.handlerErrorRx(error))));
  }
}
