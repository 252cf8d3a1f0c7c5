/*
 * Opens the real promo code route for a signed-in test user, redeems a code through the form and
 * then lets the user leave, checking that neither the message nor the old form remains.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideUser, TestUser } from '@testing/test-user';
import { of } from 'rxjs';
import { promocodePageRoutes } from './promocode-page.routes';

it('leaves nothing of the bonus when its user goes', async () => {
  const usePromocode = () => of({ bonus: { amount: 20, currency: 'BRL' } });
  const user = Object.assign(new TestUser().become({ login: 'marina' }), { usePromocode });
  TestBed.configureTestingModule({ providers: [provideUser(user), provideRouter(promocodePageRoutes)] });
  const { fixture } = await RouterTestingHarness.create('/');
  const field = document.querySelector('input')!;
  field.value = 'KORVANO20';
  field.dispatchEvent(new Event('input'));
  document.querySelector('form')!.dispatchEvent(new Event('submit'));
  await fixture.whenStable();
  expect(document.body.textContent).toContain('Adicionamos 20 BRL');
  // The user goes while the success message is still on the page, so the text has to disappear
  // without any navigation.
  user.leave();
  await fixture.whenStable();
  expect(document.body.textContent).not.toContain('Adicionamos 20 BRL');
  // Compares the elements themselves: a different input shows that the form was built anew, not
  // merely emptied.
  expect(document.querySelector('input')).not.toBe(field);
});
