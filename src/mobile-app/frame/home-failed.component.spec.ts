/*
 * Walks through one failure from start to end: nothing is drawn or reloaded while the home page is
 * fine, and once the flag is set both the button and a returning network reload.
 */
import { provideHttpClient } from '@angular/common/http';
import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FailedNavigationService } from '@modules/shared/services/navigation/failed-navigation.service';
import { HomeFailedComponent } from './home-failed.component';

it('starts the app anew when its home page could not load: on request, or once the network is back', async () => {
  const reload = vi.fn();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRouter([])] });
  // Provided on the component itself, the fake document reaches only what is injected there.
  // Angular goes on rendering into the real one.
  TestBed.overrideComponent(HomeFailedComponent, {
    add: { providers: [{ provide: DOCUMENT, useValue: { location: { reload } } }] },
  });
  const fixture = TestBed.createComponent(HomeFailedComponent);
  const element = fixture.nativeElement as HTMLElement;
  const beOnline = () => window.dispatchEvent(new Event('online'));
  await fixture.whenStable();
  // Coming online before any failure must not reload the app, hence the count of 0 below.
  beOnline();
  expect([element.textContent?.trim(), reload.mock.calls.length]).toEqual(['', 0]);

  TestBed.inject(FailedNavigationService).isHomeFailed.set(true);
  await fixture.whenStable();
  expect(element.textContent).toContain('Não foi possível carregar a página.');
  element.querySelector('button')?.click();
  expect(reload).toHaveBeenCalledTimes(1);
  // The counter runs on: one call from the click, the second from this event.
  beOnline();
  expect(reload).toHaveBeenCalledTimes(2);
});
