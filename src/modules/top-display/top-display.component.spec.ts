/*
 * Plays through one race of TopDisplayComponent: something is asked for while the page of odds is
 * still loading. A Subject takes the place of the lazy code, so the test decides when loading
 * ends. The order of the steps is the test: last slide, loading begun, new action, code delivered.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CarouselService } from '@modules/carousel/carousel.service';
import { TopDisplaySelectedAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { TopDisplayComponent } from './top-display.component';

@Component({ template: '' })
class OddsComponent {}

it('comes back from the odds for what was asked for while they were loading', async () => {
  const loading$ = new Subject<typeof OddsComponent>();
  const loadComponent = vi.fn(() => loading$);
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ config: { app: 'terminal-top-display' } }),
      provideSettings({}),
      provideUser(),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([
        { path: 'br', pathMatch: 'full', component: TopDisplayComponent },
        { path: 'br/tv', loadComponent },
      ]),
    ],
  });
  const router = TestBed.inject(Router);
  const display = TestBed.inject(TopDisplayService);
  const carousel = TestBed.inject(CarouselService);
  await RouterTestingHarness.create('/br');

  const addresses: string[] = [];
  // Subscribed after the first page stands, so its own address isn't listed.
  router.events.pipe(filterNavigationEnd).subscribe(() => addresses.push(router.url));
  carousel.lastSlidePassed$.next();
  // By now selectTv1 has noted the former action; changing it earlier would go unnoticed.
  await vi.waitFor(() => expect(loadComponent).toHaveBeenCalled());
  display.selectedAction = TopDisplaySelectedAction.couponSummary;
  loading$.next(OddsComponent);
  loading$.complete();
  // First the odds for one round, then straight back, because the action has changed from what it
  // was at the start.
  await vi.waitFor(() => expect(addresses).toEqual(['/br/tv?fromTerminalTopDisplay=true', '/br']));
});
