/*
 * Drives the swiper through a subject that plays the page's match, with fake answers for each
 * league. A test first sends a match, which loads the league's list, then swipes and looks at what
 * was opened or shown.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { match } from '@testing/offer-records';
import { defer, finalize, NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { MatchDetailsSwiperControl } from './match-details-swiper-control.service';

const { SWIPE_NEXT_MATCH_ERROR, SWIPE_PREVIOUS_MATCH_ERROR } = SnackContentEnum;

describe('MatchDetailsSwiperControl', () => {
  const late = match('late', { date: '2026-05-01T20:00:00Z' });
  // 15:00 in UTC, three hours before `middle`, although both read 18:00.
  const early = match('early', { date: '2026-05-01T18:00:00+03:00' });
  const middle = match('middle', { date: '2026-05-01T18:00:00Z' });
  // The last id, 301, is the league under which `answers` is read; the other matches belong to
  // 300.
  const elsewhere = match('elsewhere', { sports_groups_ids: [1, 20, 301] });

  // Read at the moment of the request, so a test can replace an answer before it sends a match.
  let answers: Record<number, Observable<readonly MatchApi2[]>>;
  // Collects ids of opened matches and contents of snackbars in one list, so a test sees both
  // kinds of outcome and their order.
  let opened: string[];
  let page$: Subject<MatchApi2>;
  let swiper: MatchDetailsSwiperControl;

  beforeEach(() => {
    // Deliberately unsorted: the swiper has to bring them into the order early, middle, late.
    answers = { 300: of([late, early, middle]) };
    opened = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchesRepository, useValue: { getMatchesForLeague: ([id]: [number]) => answers[id] } },
        { provide: SingleMatchViewService, useValue: { openMatchApi2: ({ id }: MatchApi2) => opened.push(id) } },
        { provide: SnackbarService, useValue: { show: ({ content }: { content: string }) => opened.push(content) } },
      ],
    });
    swiper = TestBed.inject(MatchDetailsSwiperControl);
    page$ = new Subject();
    swiper.init(page$);
  });

  // The id 'over' is not in the list, so its position is -1: next reads index 0 and finds 'early',
  // previous reads index -2 and finds nothing.
  it.each([
    ['early', true, 'middle'],
    ['middle', true, 'late'],
    ['late', true, SWIPE_NEXT_MATCH_ERROR],
    ['late', false, 'middle'],
    ['early', false, SWIPE_PREVIOUS_MATCH_ERROR],
    ['over', true, 'early'],
    ['over', false, SWIPE_PREVIOUS_MATCH_ERROR],
  ])('leads from %s by the start of the matches, next: %s, to %s', (from, next, to) => {
    page$.next(middle);
    swiper.navNextMatch(from, next);
    expect(opened).toEqual([to]);
  });

  it('knows no neighbours in another league until they have come', () => {
    page$.next(middle);
    let failures = 0;
    const failure$ = throwError(() => new HttpErrorResponse({ status: 503 }));
    // The first subscription sees 0 and fails, the second sees 1 and gets the list. Without defer
    // the choice would be made once, and a retry would meet the same failure.
    answers[301] = defer(() => (failures++ ? of([elsewhere, late]) : failure$));
    page$.next(elsewhere);
    // If the list of league 300 were still there, the unknown id would lead to its first match,
    // 'early', and not to the error.
    swiper.navNextMatch('elsewhere', true);
    // Sets off the second try without a wait, so the list has arrived before the next swipe.
    window.dispatchEvent(new Event('online'));
    swiper.navNextMatch('elsewhere', true);
    expect(opened).toEqual([SWIPE_NEXT_MATCH_ERROR, 'late']);
  });

  it('asks for them no longer than the page is open', () => {
    // NEVER does not end by itself, so finalize runs only if the swiper unsubscribes.
    answers[300] = NEVER.pipe(finalize(() => opened.push('given up')));
    page$.next(middle);
    page$.complete();
    expect(opened).toEqual(['given up']);
  });

  it('leaves swipes alone that begin on a link or in an excluded part', () => {
    page$.next(middle);
    document.body.innerHTML = '<a><b></b></a><div><p><i></i></p></div><u></u>';
    const excluded = document.querySelector('div')!;
    // `a` is a link, `b` sits directly in one, and `i` lies two levels deep in the excluded div.
    // Only `u` is neither, so one swipe of the four counts.
    for (const tag of ['a', 'b', 'i', 'u']) {
      swiper.navNextMatch('middle', true, { target: document.querySelector(tag) }, [undefined, excluded]);
    }
    expect(opened).toEqual(['late']);
  });
});
