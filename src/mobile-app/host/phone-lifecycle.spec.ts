/*
 * Checks how the phone app answers what the phone tells it: links that open it, pause and resume,
 * and the back button. The setup puts a small phone bridge on the window, builds the injector with
 * the phone's providers and goes to /br, so each test starts from that page. Phone events are
 * dispatched on the document, and the results are read from the router, the bridge's close and the
 * services' state.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { MyBetsPanelService } from '@modules/betslip-my-bets/panel/my-bets-panel.service';
import { OpenMyBetsService } from '@modules/betslip-my-bets/panel/open-my-bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalService } from '@modules/shared/modal/modal.service';
import type { DeepLink } from '@modules/shared/phone-bridge/phone-bridge';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { phoneParts } from '../terminal/phone-parts';
import { DeviceBackButtonService } from './device-back-button.service';
import { MobileBetslipToggleService } from './mobile-betslip-toggle.service';
import { UniversalLinksService } from './universal-links.service';

describe('the life of the phone app', () => {
  let router: Router;
  // Set when the app hands its listener to onLink, so a test injects UniversalLinksService before
  // it calls this.
  let openLink: (link: DeepLink) => void;
  const close = vi.fn();
  // Listeners run before dispatchEvent returns, so what they do synchronously can be checked on
  // the next line.
  const fire = (name: string): void => void document.dispatchEvent(new Event(name));

  beforeEach(async () => {
    close.mockClear();
    window.phoneBridge = { app: { close }, deepLinks: { onLink: (listener) => (openLink = listener) } };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'login', outlet: 'modal', component: EmptyComponent },
          { path: '**', component: EmptyComponent },
        ]),
        { provide: ToggleService, useExisting: MobileBetslipToggleService },
        ...phoneParts.providers,
      ],
    });
    router = TestBed.inject(Router);
    TestBed.createComponent(FrameComponent);
    await router.navigateByUrl('/br');
  });
  afterEach(() => delete window.phoneBridge);

  // In the first row bonus_id arrives decoded as a=1, utm is dropped, the fragment is kept and the
  // whole link is added as the parameter url. In the second the port leaves no trace in the path.
  it.each([
    ['https://korvano.example/br/ao%20vivo?bonus_id=a%3D1&utm=x#topo', '/br/ao%20vivo', { bonus_id: 'a=1' }, '#topo'],
    ['https://korvano.example:8080/br/ajuda', '/br/ajuda', {}, ''],
  ])('opens the page of %s', async (url, path, params, hash) => {
    const service = TestBed.inject(UniversalLinksService);
    openLink({ url });
    // Given a string, toMatch looks for it literally, so the question mark is the start of the
    // query and not a pattern.
    await vi.waitFor(() => expect(router.url).toMatch(`${path}?`));
    expect(router.parseUrl(router.url).queryParams).toEqual({ ...params, url });
    expect(router.url.endsWith(hash)).toBe(true);
    expect(service.lastRequestedUrl).toBe(url);
  });

  it('logs a link that is no address', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    TestBed.inject(UniversalLinksService);
    openLink({ url: '/br/ajuda' });
    expect(log).toHaveBeenCalled();
    // The setup has awaited its own navigation, so null means that this link has started none.
    expect(router.getCurrentNavigation()).toBeNull();
  });

  it('is active between resume and pause, and opens once the address that was left for this start', async () => {
    // Stored before VisibilityService is asked for; the entry must be gone once it has been
    // opened, or the next start would lead there again.
    localStorage.setItem('lastLocation', '/br/bilhete');
    const resumed = vi.fn();
    window.addEventListener('onAppResume', resumed);
    const active: boolean[] = [];
    TestBed.inject(VisibilityService)
      .isAppActive()
      .subscribe((isActive) => active.push(isActive));
    await vi.waitFor(() => expect(router.url).toBe('/br/bilhete'));
    expect(localStorage.getItem('lastLocation')).toBeNull();

    // What the start itself has raised is left out of the counts below.
    resumed.mockClear();
    fire('visibilitychange');
    // The whole list is compared, so a visibilitychange that emitted anything, even a second true,
    // would fail here.
    expect(active).toEqual([true]);
    fire('pause');
    expect(active.at(-1)).toBe(false);
    expect(resumed).not.toHaveBeenCalled();
    fire('resume');
    expect(active.at(-1)).toBe(true);
    // A single resume raises the event twice, while the visibilitychange and the pause before it
    // have raised none.
    expect(resumed).toHaveBeenCalledTimes(2);
    window.removeEventListener('onAppResume', resumed);
  });

  describe('with its back button', () => {
    let back: ReturnType<typeof vi.spyOn>;

    beforeEach(() => {
      TestBed.inject(DeviceBackButtonService);
      // The call is counted but nothing moves in the history, so the tests navigate by themselves
      // where a real step back would have changed the page.
      back = vi.spyOn(TestBed.inject(Location), 'back').mockReturnValue();
    });

    it('goes back, and closes on the first page', async () => {
      await TestBed.inject(ModalOutletService).open('login');
      fire('backbutton');
      expect(close).not.toHaveBeenCalled();
      await router.navigateByUrl('/br/ajuda');
      fire('backbutton');
      expect(close).not.toHaveBeenCalled();
      await router.navigateByUrl('/br');
      // On /br the press does both: it closes the app and still calls back, which makes the third
      // call after the dialog and /br/ajuda.
      fire('backbutton');
      expect(close).toHaveBeenCalledOnce();
      expect(back).toHaveBeenCalledTimes(3);
    });

    it('closes what stands above the page, the uppermost first, and does nothing else', async () => {
      const header = TestBed.inject(MobileTopService);
      // Plays the menu's part: without hiding it here, the next press would find the menu still
      // open.
      const closeMenu = vi.fn(() => header.menuVisible$.next(false));
      header.closeMenu$.subscribe(closeMenu);
      header.menuVisible$.next(true);
      await router.navigateByUrl('/br?searchMatchesModal=true');
      // The body of an async function runs at once up to its first await, so visible is already
      // false when the next press comes.
      const frame = { visible: true, close: vi.fn(async () => (frame.visible = false)) };
      TestBed.inject(ModalService).add({ component: ModalComponent, data: frame as unknown as ModalComponent });

      fire('backbutton');
      expect(frame.close).toHaveBeenCalledOnce();
      // The dialog went without a navigation, so the search named in the address is still there
      // for the second press.
      expect(router.currentNavigation()).toBeNull();
      expect(back).not.toHaveBeenCalled();
      fire('backbutton');
      expect(back).toHaveBeenCalledOnce();
      expect(closeMenu).not.toHaveBeenCalled();
      // Takes the search out of the address, as the mocked back has not, and leaves the menu as
      // the uppermost thing.
      await router.navigateByUrl('/br');
      fire('backbutton');
      expect(closeMenu).toHaveBeenCalledOnce();
      // Closing the menu has used up the press: the app is not closed, and back still has the one
      // call from the search.
      expect([close.mock.calls.length, back.mock.calls.length]).toEqual([0, 1]);
      fire('backbutton');
      expect(close).toHaveBeenCalledOnce();
    });

    it("closes the open betslip first, which opens with the picks again after the user's bets", () => {
      const betslip = TestBed.inject(ToggleService);
      TestBed.inject(OpenMyBetsService).showBetslipMyBets();
      const { isBetslipMyBetsVisible$ } = TestBed.inject(MyBetsPanelService);
      expect([betslip.betslipActive, isBetslipMyBetsVisible$.value]).toEqual([true, true]);
      fire('backbutton');
      expect([betslip.betslipActive, isBetslipMyBetsVisible$.value]).toEqual([false, false]);
      expect(back).not.toHaveBeenCalled();
      // Closing the betslip has also given the button its default back, so this press goes to the
      // page.
      fire('backbutton');
      expect(back).toHaveBeenCalledTimes(1);
    });

    it('leads back at once when the betslip was closed by its cross', () => {
      const betslip = TestBed.inject(ToggleService);
      // Opening takes the back button over and closing must release it; otherwise the press below
      // would be lost on a betslip that is no longer there.
      betslip.toggle(true);
      betslip.toggle(false);
      fire('backbutton');
      expect(back).toHaveBeenCalledOnce();
    });

    it('does nothing while a required update blocks the app', () => {
      // The flag is raised after the button's service was created, so the service has to heed its
      // later values too.
      TestBed.inject(AppVersionService).blockApp.next(true);
      fire('backbutton');
      expect(back).not.toHaveBeenCalled();
    });
  });
});
