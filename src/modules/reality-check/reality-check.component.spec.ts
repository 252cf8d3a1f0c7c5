/*
 * Opens the reality check with figures already at hand and checks which buttons it offers and how
 * a 24-hour break ends the visit. A TestUser plays the signed-in player, and become() tells the
 * dialog more of them. The figures must be set before the first check of the view, since
 * ngAfterViewInit() decides by them whether to show the dialog or leave.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { RealityCheckComponent } from './reality-check.component';

it('offers a break as soon as the player is known, also when the figures were quicker', () => {
  const user = new TestUser();
  user.isLoggedIn.next(true);
  user.realityCheckData = { played_hours: 2, bets: 50, wins: 10, sum: -40 };
  TestBed.configureTestingModule({ providers: [provideUser(user)] });
  const fixture = TestBed.createComponent(RealityCheckComponent);
  const buttons = () => {
    fixture.detectChanges();
    const all: NodeListOf<HTMLElement> = fixture.nativeElement.querySelectorAll('.sb-modal__buttons button');
    return Array.from(all, ({ textContent }) => textContent.trim());
  };
  expect(buttons()).toEqual(['Continuar', 'Logout']);
  // The player's info comes only now, and canBeBlocked is computed again from it.
  user.become({ can_be_block_via_reality_check_popup: true });
  expect(buttons()).toEqual(['Continuar', 'Ir para o histórico de jogos', 'Fazer uma pausa de 24 horas', 'Logout']);
});

it.each([
  ['the player who takes it', [], false],
  ['nobody else who signs in before the answer', ['lia'], true],
])('ends the visit with a break: of %s', (_, others, isSignedIn) => {
  // Held open by the test, so that somebody else can sign in before the answer.
  const answer$ = new Subject<string>();
  const user = Object.assign(new TestUser(), {
    setSelfExclusion: () => answer$,
    logoutWithoutHttp: () => user.leave(),
  });
  user.become({ login: 'marina', can_be_block_via_reality_check_popup: true });
  user.realityCheckData = { played_hours: 2, bets: 50, wins: 10, sum: -40 };
  const navigateToHome = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideUser(user), { provide: NavigationService, useValue: { navigateToHome } }],
  });
  const fixture = TestBed.createComponent(RealityCheckComponent);
  // The first click asks for confirmation, which brings up the button for the second; the check in
  // each round draws it.
  for (const name of ['Fazer uma pausa de 24 horas', 'Bloquear minha conta']) {
    fixture.detectChanges();
    const buttons: NodeListOf<HTMLElement> = fixture.nativeElement.querySelectorAll('.sb-modal__buttons button');
    Array.from(buttons)
      .find(({ textContent }) => textContent.trim() === name)!
      .click();
  }
  others.forEach((login) => user.become({ login }));
  answer$.next('');
  expect(user.isLoggedIn.value).toBe(isSignedIn);
  // Only the player who took the break is led home; another user who has signed in meanwhile stays
  // where they are.
  expect(navigateToHome).toHaveBeenCalledTimes(isSignedIn ? 0 : 1);
});
