/*
 * Takes the cashier dialog through a stake that drops while it is open. It opens at 50 and the
 * stake falls to 20; the first press must give no answer and show the new sum, and the second
 * press confirms.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { provideSettings } from '@testing/betslip';
import { provideUser } from '@testing/test-user';
import { PlaceBetConfirmComponent } from './place-bet-confirm.component';

it('places no other stake than the one that the cashier was told to collect', async () => {
  TestBed.configureTestingModule({
    providers: [provideUser(), provideSettings({}), provideHttpClient(), provideHttpClientTesting()],
  });
  const placement = TestBed.inject(PlaceBetService);
  // confirm() closes the dialog when the bet can't be placed, so the getter is fixed to true to
  // reach the comparison of the sums.
  vi.spyOn(placement, 'canBePlaced', 'get').mockReturnValue(true);
  const single = TestBed.inject(TypeSingleService);
  const answers: boolean[] = [];
  placement.betPlaceConfirmed().subscribe((isConfirmed) => answers.push(isConfirmed));
  const fixture = TestBed.createComponent(PlaceBetConfirmComponent);
  await fixture.whenStable();
  // Looks in the whole document instead of the fixture, and finds the button anew for each press.
  const press = async () => {
    const button = [...document.querySelectorAll('button')].find(
      ({ textContent }) => textContent.trim() === 'recebido',
    );
    button!.click();
    await fixture.whenStable();
  };

  single.totalStake = 50;
  placement.setBetPlaceShowConfirm(true);
  await fixture.whenStable();
  single.totalStake = 20;
  await press();
  expect([answers, document.body.textContent.includes('20.00')]).toEqual([[], true]);
  await press();
  // Looks at the first answer alone, because the closing dialog may add a no after the yes.
  expect(answers[0]).toBe(true);
});
