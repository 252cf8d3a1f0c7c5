/*
 * Checks that the page of limits drops an answer which a newer request has overtaken. Each request
 * stays open as a Subject, so the test can answer them in the wrong order.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MyLimits } from '@modules/user-manager/models/my-limits';
import { provideUser, TestUser } from '@testing/test-user';
import { of, Subject } from 'rxjs';
import { MyLimitsComponent } from './my-limits.component';

describe('the page of my limits', () => {
  it('shows what was asked for last, however late an answer from before a change comes', () => {
    const answers: Subject<MyLimits>[] = [];
    const getMyLimits = () => {
      const answer$ = new Subject<MyLimits>();
      answers.push(answer$);
      return answer$;
    };
    // Saving answers at once, so the click on submit has already led to the second request when
    // the answers below are given.
    const user = Object.assign(new TestUser(), { getMyLimits, setMyLimit: () => of('') });
    TestBed.configureTestingModule({ providers: [provideUser(user), provideRouter([])] });
    const fixture = TestBed.createComponent(MyLimitsComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const amount = element.querySelector<HTMLInputElement>('#limitValue')!;
    amount.value = '50';
    amount.dispatchEvent(new Event('input'));
    element.querySelector<HTMLElement>('[type=submit]')?.click();

    answers[1]?.next({ deposit_limit: '50.00' } as MyLimits);
    answers[1]?.complete();
    answers[0]?.next({ deposit_limit: '900.00' } as MyLimits);
    fixture.detectChanges();
    // One request comes from the constructor and one from the save.
    expect(answers).toHaveLength(2);
    // A late 900.00 would have replaced 50.00 in the deposit row.
    expect([...element.querySelectorAll('[data-label=Limite]')].map((cell) => cell.textContent)).toContain('50.00');
  });
});
