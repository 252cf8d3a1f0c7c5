/*
 * Plays two users one after the other on the same component. The first confirms an exchange and
 * leaves before the answer, which the test holds back in a Subject; the failure then arrives at a
 * dialog that nobody sees. The second user's dialog has to open with the offer and without that
 * failure.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { RefusalNotice } from '@modules/shared/snackbar/refusal-notice';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { of, Subject } from 'rxjs';
import { PointsComponent } from './points.component';

describe('the exchange of points', () => {
  it("doesn't begin with the failure of whoever was there before", () => {
    const redeemed$ = new Subject<never>();
    const user = Object.assign(new TestUser().become({ login: 'marina' }, { balance: 0, points: 500 }), {
      getRedeemPoints: () => of({ ffp_points: 500, equivalent_money: 5 }),
      redeemPoints: () => redeemed$,
    });
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { minimumPoints: 200 } }),
        provideUser(user),
        { provide: RefusalNotice, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(PointsComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const press = (selector: string) => {
      element.querySelector<HTMLElement>(selector)?.click();
      fixture.detectChanges();
    };
    press('.panel .btn');
    press('.sb-modal__buttons .btn');
    user.leave();
    redeemed$.error(new HttpErrorResponse({ status: 0 }));
    // 300 points reach the minimum of 200, so the next press asks for an offer. The 500 in the
    // dialog is the stub's fixed offer, not this user's points.
    user.become({ login: 'rui' }, { balance: 0, points: 300 });
    fixture.detectChanges();
    press('.panel .btn');
    expect(element.querySelector('.sb-modal__text')?.textContent).toContain('500 pontos');
    expect(element.querySelector('[role=alert]')).toBeNull();
  });
});
