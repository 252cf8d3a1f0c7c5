/*
 * Derives from the page's match, the user and the environment what there is to watch: TV stream,
 * statistics widget, animation and e-sports widgets. Each method returns a stream that follows its
 * source and holds back records that change nothing for its consumer. The sign-in state with its
 * country and the failure flag of the e-sports widgets are shared by the whole instance.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  filter,
  from,
  fromEvent,
  map,
  Observable,
  ObservableInput,
  of,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { isSameStage } from '../is-same-stage';
import { ABIOS_ERROR_EVENT } from './abios-widget.directive';
import { AbiosgamingConfig, createAbiosgamingConfig } from './abiosgaming-config';
import { followStatisticsWidget } from './follow-statistics-widget';
import { VizuState } from './vizu-state.enum';

/** The disciplines that the animation provider draws. */
const ANIMATED_DISCIPLINES = [1, 3, 4];

/** What can be watched of the page's match. */
@Injectable()
export class MatchDetailsHelper {
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly selectors = inject(MatchesDataSelectors);
  private readonly repository = inject(MatchesRepository);
  private readonly user = inject(UserQueries);
  private readonly visuStream = inject(MatchVisuStreamHelper);
  readonly isMobileApp = inject(MobileGuardService).isMobileApp;

  /** For the rest of the page, whichever match it shows. */
  private readonly haveEsportsWidgetsFailed$ = new BehaviorSubject(false);

  /**
   * Waits until it is known whether the user is signed in. Both values travel in one object, so a
   * country is not paired with the sign-in state of another moment; switchMap drops a lookup that
   * a new state has overtaken. A visitor gets the environment's default in place of a country.
   */
  private readonly whereabouts$ = this.user.isLoggedIn.pipe(
    filter((signedIn) => signedIn !== undefined),
    distinctUntilChanged(),
    switchMap((signedIn) =>
      (signedIn ? this.user.getUserCountryIP() : of(this.environment.defaultStreamLanguage)).pipe(
        map((country) => ({ signedIn, country })),
      ),
    ),
  );

  constructor() {
    // One event is enough, because nothing sets the flag back. takeUntilDestroyed() without an
    // argument needs an injection context, so this must stay in the constructor.
    fromEvent(window, ABIOS_ERROR_EVENT)
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(() => this.haveEsportsWidgetsFailed$.next(true));
  }

  /** Follows the statistics widget with this tracker number. */
  getIsIframeLoaded(trackerId = 1): Observable<VizuState> {
    return followStatisticsWidget(trackerId);
  }

  /** An empty record for a match without stream. Many have one only once they have begun. */
  getTvStream(match$: ObservableInput<MatchApi2 | null>): Observable<MatchTvStreamApi2> {
    // Without this step each update of the match would send another stream request. A null from
    // the source is skipped and leaves the last stream standing.
    const stages$ = from(match$).pipe(
      filter((match) => match !== null),
      distinctUntilChanged(isSameStage),
    );
    // Nothing comes out until both a match and the whereabouts are there. When either changes,
    // switchMap lets go of the request under way, so a late answer for an earlier match cannot
    // replace a newer one. An empty country costs no request and gives the empty record.
    return combineLatest([stages$, this.whereabouts$]).pipe(
      switchMap(([{ id }, { country, signedIn }]) =>
        country ? this.repository.getMatchTvStream(id, country, signedIn) : of(new MatchTvStreamApi2()),
      ),
    );
  }

  /** What the statistics widget draws; null when there is nothing. It changes only with what the widget reads. */
  getMatchVizu(): Observable<Match | null> {
    // combineLatest waits for a first value from each source; the null lets a match through whose
    // statistics have not come.
    const stats$ = this.selectors.getFirstMatchStatsSocket().pipe(startWith(null));
    // The comparison at the end passes a record only if its id, one of the two tracker ids or
    // stats.info differs. A further field that the widget comes to read must be added there, or
    // its changes are held back.
    return combineLatest([this.selectors.getFirstMatchSocket(), stats$]).pipe(
      map(([match, stats]) => MatchApi2.toApi1PartialVisualizations(match, stats) ?? null),
      startWith(null),
      distinctUntilChanged(
        (a, b) =>
          a?.id === b?.id &&
          a?.livescoreproId === b?.livescoreproId &&
          a?.scoreframeId === b?.scoreframeId &&
          a?.stats?.info === b?.stats?.info,
      ),
    );
  }

  /** Without an argument it follows the page's match. */
  isVizuOrScoreFrameExist(match$: Observable<MatchApi2> = this.selectors.getFirstMatchSocket()): Observable<boolean> {
    return match$.pipe(
      map((match) => this.visuStream.hasMatchStatscoreVisuOrScoreFrame(match)),
      distinctUntilChanged(),
    );
  }

  /** The address of the animation. */
  getBcVizuIframe(): Observable<string | null> {
    // An address needs all four conditions: no stream, no livescoreproId, a listed discipline and
    // a "bc:" id. In discipline 1 "bc:123" ends in gameid=123, while "bg:123" gives null.
    return this.selectors.getFirstMatch().pipe(
      map(({ id, streams, livescoreproId, discipline }) =>
        !streams.enabled && !livescoreproId && ANIMATED_DISCIPLINES.includes(discipline.id) && id.includes('bc:')
          ? `${this.environment.providerFrames.animation}#/widget/animation?gameid=${id.replace('bc:', '')}`
          : null,
      ),
      distinctUntilChanged(),
    );
  }

  /** Nothing for a match without e-sports widgets, and once one of them has failed. */
  getAbiosgamingConfig(): Observable<AbiosgamingConfig | undefined> {
    const clientName = this.environment.abiosgamingWidgetClientName;
    // createAbiosgamingConfig builds a new object at each call, so updates within a stage are
    // stopped before it. The failure flag comes in after this filter and therefore takes effect at
    // once, even if the match does not change.
    const match$ = this.selectors.getFirstMatch().pipe(distinctUntilChanged(isSameStage));
    return combineLatest([match$, this.haveEsportsWidgetsFailed$]).pipe(
      map(([match, haveFailed]) =>
        haveFailed ? undefined : createAbiosgamingConfig(match, clientName, this.isMobileApp),
      ),
    );
  }
}
