import { TestBed } from '@angular/core/testing';
import { provideUser, TestUser } from '../../testing/test-user';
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
  user.become({ can_be_block_via_reality_check_popup: true });
  expect(buttons()).toEqual(['Continuar', 'Ir para o histórico de jogos', 'Fazer uma pausa de 24 horas', 'Logout']);
});
