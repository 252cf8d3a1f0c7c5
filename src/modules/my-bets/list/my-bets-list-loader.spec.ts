/*
 * Opens the list, fails to leave it, then leaves it for good, and counts the requests for a page
 * after each step. The leave guard gives the page up before the target has loaded, so a failed
 * navigation has to restore it, or the next refresh would ask for nothing.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { mapToCanDeactivate, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { EmptyComponent } from '@testing/frame.component';
import { provideUser, TestUser } from '@testing/test-user';
import { NEVER, Subject } from 'rxjs';
import { MyBetsListLeaveGuard } from './my-bets-list-leave.guard';
import { MyBetsListComponent } from './my-bets-list.component';

it('keeps the list current when the page that the user wanted next does not open', async () => {
  // Ticks by hand in place of the real refresh service.
  const refresh$ = new Subject<void>();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClientTesting(),
      provideRouter([
        { path: 'bets', component: MyBetsListComponent, canDeactivate: mapToCanDeactivate([MyBetsListLeaveGuard]) },
        { path: 'unreachable', loadComponent: () => Promise.reject(new HttpErrorResponse({ status: 0 })) },
        { path: 'other', component: EmptyComponent },
      ]),
      provideUser(new TestUser().become()),
      { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
      { provide: WebsocketService, useValue: { onOpen$: NEVER, myBet$: NEVER } },
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
    ],
  });
  const router = TestBed.inject(Router);
  // Answers the requests that are still open and returns their number. `match` takes them off the
  // open ones, so each call counts just those since the last.
  const answer = () => {
    const questions = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/paginated/'));
    questions.forEach((question) => question.flush({ data: [], pages_count: 1, limit: 5 }));
    return questions.length;
  };
  await RouterTestingHarness.create('/bets');
  expect(answer()).toBe(1);

  // The rejected import ends the navigation with an error after the guard has let it pass. The
  // `catch` keeps that rejection from ending the test.
  await router.navigateByUrl('/unreachable').catch(() => undefined);
  refresh$.next();
  // The address is still the list's, and the tick has asked for its page once.
  expect([router.url, answer()]).toEqual(['/bets', 1]);

  // This route does open, so the list's component is destroyed and its loader's subscriptions end
  // with it.
  await router.navigateByUrl('/other');
  refresh$.next();
  expect(answer()).toBe(0);
});
