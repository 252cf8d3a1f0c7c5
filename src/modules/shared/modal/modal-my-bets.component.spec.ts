/*
 * Opens the bet dialog through the router, at an address that fills the "modal" outlet, closes it,
 * and compares the address that is left.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Router, provideRouter } from '@angular/router';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { ModalMyBetsComponent } from './modal-my-bets.component';

@Component({ imports: [ModalMyBetsComponent], template: '<modal-my-bets>Aposta 7</modal-my-bets>' })
class BetDetails {}

describe('ModalMyBetsComponent', () => {
  // A `backTo` that passes `isAppPath` becomes the new address. One that begins with two slashes
  // doesn't pass: the page stays, and the refused value remains in its query. In the second row
  // only the outlet and `showSharingOptions` go, while `page=2` is kept.
  it.each([
    ['/br/apostas(modal:bet)?backTo=%2Fbr%2Fajuda%3Fa%3D1', '/br/ajuda?a=1'],
    ['/br/apostas(modal:bet)?page=2&showSharingOptions=true', '/br/apostas?page=2'],
    ['/br/apostas(modal:bet)?backTo=%2F%2Fevil.example', '/br/apostas?backTo=%2F%2Fevil.example'],
  ])('closes %s to %s', async (address, expected) => {
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([
          { path: 'br/:page', component: EmptyComponent },
          { path: 'bet', outlet: 'modal', component: BetDetails },
        ]),
      ],
    });
    const fixture = TestBed.createComponent(FrameComponent);
    const router = TestBed.inject(Router);
    await router.navigateByUrl(address);
    await fixture.whenStable();
    expect(fixture.nativeElement.querySelector('.coupon').textContent).toBe('Aposta 7');
    const frame = fixture.debugElement.query(By.directive(ModalMyBetsComponent));
    void (frame.componentInstance as ModalMyBetsComponent).close();
    // `close` resolves before the navigation has ended, so waiting for its promise wouldn't do:
    // the address is polled instead.
    await vi.waitFor(() => expect(router.url).toBe(expected));
  });
});
