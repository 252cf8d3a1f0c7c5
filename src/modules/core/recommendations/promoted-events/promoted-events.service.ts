import { inject, Injectable } from '@angular/core';
import { classicMatchId } from '@modules/shared/helpers/classic-match-id';
import { map, Observable, of, ReplaySubject, Subject } from 'rxjs';
import { RecommendationsShared } from '../recommendations-shared.service';
import { transformEvents, transformRecommendations } from './promoted-events';
import { PromotedEventsTransformed, SpecialEvents } from './promoted-events-transformed';

/** How many of the last ticks whoever comes later hears of. */
const CHECKED_LEAGUES_KEPT = 100;

export interface CheckedLeague {
  readonly regionId: number;
  readonly leagueId: number;
  readonly checked: boolean;
}

type Items = readonly object[];

/** The leagues and matches that lists put first, in the operator's order. */
@Injectable({ providedIn: 'root' })
export class PromotedEventsService {
  /** Somebody has asked for all recommended leagues at once. */
  readonly selectAllLeagues$ = new Subject<void>();

  private readonly recommendations = inject(RecommendationsShared);
  private readonly checkedLeague$ = new ReplaySubject<CheckedLeague>(CHECKED_LEAGUES_KEPT);
  private readonly unselectPromotedMatches$ = new Subject<null>();

  getEvents(): Observable<PromotedEventsTransformed> {
    return this.recommendations.resolvedGeneralRecommended$.pipe(map(transformRecommendations));
  }

  /** The same, with what can't be found any more. For the order of a list that is enough, and sooner there. */
  getEventsByIds(): Observable<PromotedEventsTransformed> {
    return this.recommendations.generalRecommended$.pipe(
      map(({ leagues, matches }) => ({ leagueId: leagues, eventId: matches.map(classicMatchId) })),
    );
  }

  /** Silent while the operator recommends no e-sport. */
  getEsportsEvents(): Observable<PromotedEventsTransformed> {
    return this.recommendations.resolvedGeneralEsportRecommended$.pipe(map(transformRecommendations));
  }

  /** There are none yet; lists and pages would show them. */
  getSpecialEvents(): Observable<SpecialEvents> {
    return of({});
  }

  getRecommendedLeaguesApi(): Observable<readonly number[]> {
    return this.recommendations.generalLeaguesRecommended$;
  }

  getRecommendedMatchesApi(): Observable<readonly string[]> {
    return this.recommendations.eventsRecommended$;
  }

  /** From what editors promote: {`leagueId`} or {`eventId`}. */
  transformEventsInput(items: Items): PromotedEventsTransformed {
    return transformEvents(items);
  }

  /** Only the first of them counts. */
  transformSpecialEventsInput([first]: readonly { readonly name: string; readonly items: Items }[]): SpecialEvents {
    return first ? { name: first.name, cmsPromotedEventsTransformed: transformEvents(first.items) } : {};
  }

  setCheckedLeague(regionId: number, leagueId: number, checked: boolean): void {
    this.checkedLeague$.next({ regionId, leagueId, checked });
  }

  getCheckedLeague(): Observable<CheckedLeague> {
    return this.checkedLeague$;
  }

  unselectPromotedMatches(): void {
    this.unselectPromotedMatches$.next(null);
  }

  shouldUnselectPromotedMatches(): Observable<null> {
    return this.unselectPromotedMatches$;
  }
}
