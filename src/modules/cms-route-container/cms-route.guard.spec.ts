/*
 * Sends a real router to a guarded page and compares the address where it ends up. A row of the
 * table sets what the content service answers now, what the file of the start holds, and what is
 * known of the user. The clock is fake, so the guard's limit of five seconds passes at once, also
 * when an answer never comes.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, NEVER, Observable, of, throwError } from 'rxjs';
import { CmsRouteGuard } from './cms-route.guard';

const page = { path: 'novidades', urlToFetch: '/op/content/novidades' };
/**
 * The country is in small letters here and in capitals in the user's data, so the rows that lead a
 * British user home need a comparison that ignores case.
 */
const closedToBritain = { ...page, countryRestrictionType: 'Restriction mode', countryRestrictionConfig: ['gb'] };
const brazilian = { country_ip: 'BR' };

describe('CmsRouteGuard', () => {
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  it.each<[string, string, { now: Observable<unknown>; atStart?: unknown; user?: object | null; visitor?: object }]>([
    ['opens a page', '/br/novidades', { now: of([page]) }],
    ['opens a page that is closed to others', '/br/novidades', { now: of([closedToBritain]) }],
    [
      'leads home from a page that is closed to the user',
      '/',
      { now: of([closedToBritain]), user: { country_ip: 'GB' } },
    ],
    [
      'needs no more than the country after a sign-out',
      '/',
      { now: of([closedToBritain]), user: null, visitor: { country_ip: 'GB' } },
    ],
    ['leads home from a page that editors have removed', '/', { now: of(''), atStart: [page] }],
    ['trusts the list of the start when the file fails', '/br/novidades', { now: throwError(Error), atStart: [page] }],
    ['trusts it when the file never comes', '/', { now: NEVER, atStart: [] }],
    ['trusts it when nobody says who the user is', '/br/novidades', { now: of([]), atStart: [page], user: null }],
  ])('%s', async (_, end, { now, atStart, user = brazilian, visitor = null }) => {
    vi.useFakeTimers();
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify(atStart)));
    // The guard both listens to these subjects and reads their present value, hence
    // BehaviorSubject. A row's `user: null` stays null, because the default user stands in only
    // for undefined.
    const authorization = {
      sliderInfoResponseSubject$: new BehaviorSubject(user),
      infoResponseSubject$: new BehaviorSubject(visitor),
      isLoggedIn: { value: false },
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'br/novidades', ...guardEntry(CmsRouteGuard), children: [] }]),
        { provide: CmsService, useValue: { cmsRoutes$: now } },
        { provide: AuthorizationService, useValue: authorization },
      ],
    });
    const navigation = TestBed.inject(Router).navigateByUrl('/br/novidades');
    // The clock has to move before the navigation is awaited. The other way round, the rows in
    // which no answer or user comes would wait for a timer that never fires.
    await vi.advanceTimersByTimeAsync(5000);
    await navigation;
    expect(TestBed.inject(Router).url).toBe(end);
  });
});
