/*
 * Runs the same call twice, refused at first and then accepted, and looks at what reaches the
 * coupon queue. The HTTP backend and `CouponService` are replaced, so nothing is sent or printed.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CouponService } from '@modules/coupon/coupon.service';
import { MyBet } from '@modules/shared/models/my-bet';
import { MyBetsPayoutService } from './my-bets-payout.service';

it('prints who has received the money only once the operator has taken the name', () => {
  const addCouponDataToQueue = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideHttpClientTesting(), { provide: CouponService, useValue: { addCouponDataToQueue } }],
  });
  vi.spyOn(console, 'error').mockReturnValue();
  const myBet = { id: 7, uuid: 'ABC' } as MyBet;
  const print = () =>
    TestBed.inject(MyBetsPayoutService).printExtraMerchantPayoutConfirmation(myBet, 'Ana', 'Reis', '123');
  const answer = (status: number) => {
    // Fails unless exactly one request is open for this address, so each `print()` has to be
    // answered before the next.
    const request = TestBed.inject(HttpTestingController).expectOne(
      'http://localhost/op/betslips/confirmation_document/7',
    );
    expect(request.request.body).toEqual({ first_name: 'Ana', last_name: 'Reis', pesel: '123' });
    request.flush({}, { status, statusText: '' });
  };

  print();
  answer(400);
  expect(addCouponDataToQueue).not.toHaveBeenCalled();
  print();
  answer(200);
  const persons = { userName: 'Ana', userSurname: 'Reis', userId: '123' };
  // The calls add up over both rounds: a single entry also shows that the refusal has queued
  // nothing.
  expect(addCouponDataToQueue.mock.calls).toEqual([[{ type: 'extraPayoutConfirmation', myBet, ...persons }]]);
});
