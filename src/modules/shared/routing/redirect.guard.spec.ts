/*
 * Sends old addresses through a real router and checks where each one ends. The guard answers with
 * a new address, which the router matches against the same routes again. A present address must
 * therefore fit a route without the guard, or the redirects would go on.
 */
import { TestBed } from '@angular/core/testing';
import { Router, UrlSerializer, provideRouter } from '@angular/router';
import { TrailingSlashUrlSerializer } from '@mobile-app/routing/trailing-slash-url-serializer';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { RedirectGuard } from './redirect.guard';
import { guardEntry } from './route-guards';

describe('RedirectGuard', () => {
  // The empty children make this a valid route without a component; the guard redirects before it
  // could open.
  const old = { ...guardEntry(RedirectGuard), children: [] };

  // Half of the guarded segments count as ids: "1/15/futebol/brasil" is cut after two and becomes
  // "futebol/brasil/--/1/15". With a query, "multiple--" replaces them all, a single segment that
  // only "**" takes.
  it.each([
    ['/br/pre-jogos/15/futebol/', '/br/pre-jogos/futebol/--/15/'],
    ['/br/pre-jogos/1/15/futebol/brasil/#popular', '/br/pre-jogos/futebol/brasil/--/1/15/#popular'],
    ['/br/pre-jogos/1/futebol(modal:error)', '/br/pre-jogos/futebol/--/1(modal:error)/'],
    ['/br/ao vivo/1/futebol%23navFromSingleSportsGroup', '/br/ao%20vivo/futebol/--/1/#navFromSingleSportsGroup'],
    ['/br/pre-jogos/1/futebol?leagues=1,2', '/br/pre-jogos/multiple--?leagues=1,2'],
    ['/br/ao vivo/conferência', '/br/ao%20vivo/'],
  ])('sends %s to %s', async (from, to) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: UrlSerializer, useClass: TrailingSlashUrlSerializer },
        provideRouter([
          {
            path: 'br/:section',
            children: [
              { path: 'conferência', ...old },
              { path: ':name/--/:id', component: EmptyComponent },
              { path: ':id/:text', ...old },
              { path: ':name/:name/--/:no/:id', component: EmptyComponent },
              { path: ':no/:id/:text/:text', ...old },
              { path: '**', component: EmptyComponent },
            ],
          },
          { path: 'error', outlet: 'modal', component: EmptyComponent },
        ]),
      ],
    });
    TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    // The promise settles after the redirected navigation, so the address read next is the final
    // one.
    await router.navigateByUrl(from);
    expect(router.url).toBe(to);
  });
});
