/*
 * Takes the slides meant for the present user and emits them twice: first as they are, then with
 * match, market and odds attached. The matches come one by one from the first-generation offer
 * where it is provided, and otherwise in two joint requests to the repository. A failed request
 * becomes an empty answer, so the second list has the same slides in the same order.
 */
import { inject, Injectable } from '@angular/core';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import type { MatchesService } from '@modules/core/api/classic/matches.service';
import { HelperService } from '@modules/shared/services/helpers/helper.service';
import { catchError, concat, defer, forkJoin, from, map, Observable, of, Subject, switchMap, take } from 'rxjs';
import { Slide, SlideWithMatch } from './slide';
import { SliderFileService } from './slider-file.service';

const SELECTIONS = 3;

/** The slides of the home page with their matches. */
@Injectable({ providedIn: 'root' })
export class CarouselService {
  private readonly file = inject(SliderFileService);
  private readonly helper = inject(HelperService);
  private readonly repository = inject(MatchesRepository);
  /**
   * Read once, on creation; whether it is there decides which of the two ways getSlider takes.
   */
  private readonly classic = inject(CLASSIC_OFFER)?.matches;

  /** For a slider that gives its place to something else once it is through. That of the home page never ends. */
  readonly lastSlidePassed$ = new Subject<void>();
  readonly noSlides$ = new Subject<void>();

  /** At once, and again with the matches. A slide whose match can't be loaded stands without it. */
  getSlider(): Observable<readonly SlideWithMatch[]> {
    const { classic } = this;
    // A new list from the file, as after a change of user, drops the requests still running for
    // the former one.
    return this.file.slides$.pipe(
      switchMap((slides) => {
        // An empty list needs no requests and is emitted just once.
        if (slides.length === 0) {
          return of(slides);
        }
        const withMatches$ = classic
          ? forkJoin(slides.map((slide) => this.attachClassicMatch(slide, classic)))
          : this.attachMatches(slides);
        return concat(of(slides), withMatches$);
      }),
    );
  }

  private attachClassicMatch(slide: Slide, classic: MatchesService): Observable<SlideWithMatch> {
    // Text such as '7' becomes 7. What isn't numeric becomes 0, like a missing id, and the slide
    // is passed on unchanged.
    const matchId = this.helper.isNumeric(slide.matchId) ? Number(slide.matchId) : 0;
    if (matchId === 0) {
      return of(slide);
    }
    return orNothing(() => from(classic.getMatch(matchId)), undefined).pipe(
      map((match) => {
        // The first of the full markets goes before the first primary one, which serves when there
        // are none.
        const market = match?.markets?.[0] ?? match?.primaryMarkets?.[0];
        return {
          ...slide,
          matchId,
          match,
          markets: market && [market],
          selections: market?.selections?.slice(0, SELECTIONS),
        };
      }),
    );
  }

  private attachMatches(slides: readonly Slide[]): Observable<readonly SlideWithMatch[]> {
    // Numeric ids belong to the first-generation offer and aren't sent to the repository; nor are
    // missing or empty ones.
    const isOfMatch = ({ matchId }: Slide) => !!matchId && !this.helper.isNumeric(matchId);
    const ids = slides.filter(isOfMatch).map(({ matchId }) => String(matchId));
    // Both requests run side by side and fail separately, so a slide may get its market without
    // its match, or the reverse.
    return forkJoin([
      orNothing(() => this.repository.getMatchesByIds(ids), []),
      orNothing(() => this.repository.getPrimaryMarketsForMatchesIds(ids), []),
    ]).pipe(
      map(([matches, markets]) =>
        slides.map((slide) => {
          // Compared strictly with the id as the slide has it; without a hit, markets and
          // selections stay undefined.
          const market = markets.find(({ matchId }) => matchId === slide.matchId);
          return {
            ...slide,
            match: matches.find(({ id }) => id === slide.matchId),
            markets: market && [market],
            selections: market?.selections.slice(0, SELECTIONS),
          };
        }),
      ),
    );
  }
}

/**
 * Holds the request back until it is subscribed to, after the plain slides have gone out, and also
 * catches an error thrown by the call itself.
 */
function orNothing<Answer, Nothing>(request: () => Observable<Answer>, nothing: Nothing): Observable<Answer | Nothing> {
  return defer(request).pipe(
    take(1),
    catchError(() => of(nothing)),
  );
}
