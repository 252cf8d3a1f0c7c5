/*
 * Tries OptInService, and OptInComponent on top of it, on a small picture written straight into
 * the document. The start helper fakes the services and keeps the order the service needs: find
 * the picture, fetch its promotion, then set up marks and listeners. Each press that asks to take
 * part leaves an open Subject in presses, so a test decides when, and in which order, the answers
 * come.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, of, Subject, throwError } from 'rxjs';
import { AssignedPromotion, ImagePromotion } from './image-promotion';
import { OptInComponent } from './opt-in.component';
import { OptInService } from './opt-in.service';

describe('the picture of a promotion', () => {
  function start(promotion: ImagePromotion, user = new TestUser().become()) {
    // Two elements match .a, to show that a selector marks only the first.
    document.body.innerHTML = '<p data-image-promotion-id="7"><i class="a"></i><i class="a"></i><b></b></p>';
    const presses: Subject<AssignedPromotion>[] = [];
    // The promotion is answered synchronously, so the picture is already set up when start
    // returns.
    const get = (url: string) => {
      if (url.includes('user_promotion')) {
        return of(promotion);
      }
      presses.push(new Subject());
      return presses.at(-1)!;
    };
    const replace = vi.fn(async () => true);
    const navigateToLogin = vi.fn(async () => true);
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        { provide: HttpUserManagerService, useValue: { get } },
        { provide: ModalOutletService, useValue: { replace } },
        { provide: NavigationService, useValue: { navigateToLogin } },
      ],
    });
    const service = TestBed.inject(OptInService);
    // More than a check: this call stores the picture in the service, and setUp needs it to listen
    // for the presses of guests.
    expect(service.getImagePromotionId()).toBe('7');
    service.fetchImagePromotion('7').subscribe(() => service.setUp());
    const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();
    return { service, presses, press, replace, navigateToLogin };
  }

  afterEach(() => (document.body.innerHTML = ''));

  it('is marked where it is used, pressed or free, and skips selectors that are none', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    // 'i[' is no valid selector and makes querySelector throw, while '.gone' is valid but finds
    // nothing. Neither may stop the other marks.
    const { service } = start({ used_elements: ['.a', 'i['], clicked_elements: ['b'], available_elements: ['.gone'] });
    const marks = () => [...document.querySelectorAll('p *')].map((element) => element.className);
    expect(marks()).toEqual(['a ipromo-done', 'a', 'ipromo-active']);
    service.cleanUp();
    expect(marks()).toEqual(['a', 'a', '']);
    expect(log).toHaveBeenCalled();
  });

  it('takes part with the last of several presses, also after one that failed, until it is cleaned up', () => {
    const { service, presses, press, replace } = start({ clickable_elements: ['b'] });
    press('b');
    // The error is caught inside the press, so the listener outlives it.
    presses[0]?.error(new Error());
    press('b');
    press('b');
    // The third press has already replaced this one, so its answer opens no dialog.
    presses[1]?.next({ created: true });
    expect(replace).not.toHaveBeenCalled();
    presses[2]?.next({ created: false });
    expect(replace).toHaveBeenCalledExactlyOnceWith('opt-in-notification');
    expect(service.assignedPromotion).toEqual({ created: false });

    service.cleanUp();
    press('b');
    expect(presses).toHaveLength(3);
  });

  it('takes part with a press after which the page is left at once, and opens no dialog over another page', async () => {
    const { presses, press, replace } = start({ clickable_elements: ['b'] });
    const page = TestBed.createComponent(OptInComponent);
    // The component looks for the picture only after its first render. It then cleans up what
    // start had set up, so a press isn't handled twice.
    await page.whenStable();
    press('b');
    page.destroy();
    // shareReplay(1) keeps the request subscribed although the listener is gone; without it,
    // leaving the page would cancel the request.
    expect(presses.at(-1)?.observed).toBe(true);
    presses.forEach((answer$) => answer$.next({ created: true }));
    expect(replace).not.toHaveBeenCalled();
  });

  it('can be pressed once the network is back', async () => {
    const { service, presses, press } = start({ clickable_elements: ['b'] });
    const lost$ = throwError(() => new HttpErrorResponse({ status: 0 }));
    const answers = [lost$, of({})];
    // defer takes the next answer on each subscription, so a retry gets the second one. The
    // clickable parts are still those that start has stored.
    vi.spyOn(service, 'fetchImagePromotion').mockReturnValue(defer(() => answers.shift()!));
    await TestBed.createComponent(OptInComponent).whenStable();
    press('b');
    expect(presses).toHaveLength(0);
    window.dispatchEvent(new Event('online'));
    press('b');
    expect(presses).toHaveLength(1);
  });

  it('leads guests, and nobody else, to the sign-in', () => {
    const user = new TestUser();
    // With no clickable parts the listener sits on the whole picture, and the press on b bubbles
    // up to it.
    const { press, navigateToLogin } = start({}, user);
    press('b');
    expect(navigateToLogin).toHaveBeenCalledOnce();
    // The same listener stays; whether somebody is signed in is looked up at each press.
    user.become();
    press('b');
    expect(navigateToLogin).toHaveBeenCalledOnce();
  });
});
