/*
 * Checks what the container shows and which marks it leaves on global objects, the body's classes
 * and the printer width on window. The sources it listens to are replaced by subjects and a signal
 * declared once for the whole suite, so a test steers a living component by pushing values, and a
 * value stays until the next push. The start helper creates the component and runs its first
 * check, which subscribes to them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { PwaService } from '@modules/pwa/pwa.service';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { Store } from '@ngrx/store';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject, NEVER } from 'rxjs';
import { MainMobileContainerComponent } from './main-mobile-container.component';

describe('MainMobileContainerComponent', () => {
  const { classList } = document.body;
  // Starts as undefined, neither yes nor no. The component treats that like signed out, so
  // 'sb-anonymous' is there from the beginning.
  const isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);
  const isMatchOfferEnabled$ = new BehaviorSubject(true);
  const isFromEsport$ = new BehaviorSubject(false);
  const isSubPageEsport$ = new BehaviorSubject(false);
  const subPage = signal<string | undefined>(undefined);

  const start = async () => {
    TestBed.configureTestingModule({
      imports: [MainMobileContainerComponent],
      providers: [
        provideRouter([]),
        provideUser(Object.assign(new TestUser(), { isLoggedIn })),
        { provide: EsportService, useValue: { isFromEsport$, isSubPageEsport$ } },
        {
          provide: RuntimeSettingsService,
          useValue: { runtimeSettings: {}, isMatchOfferEnabled: () => isMatchOfferEnabled$ },
        },
        { provide: PwaService, useValue: { showPWABanner$: NEVER } },
        { provide: Store, useValue: { selectSignal: () => subPage, select: () => NEVER } },
      ],
    });
    // The template has parts that load later.
    await TestBed.compileComponents();
    // The constructor alone deals with the printer width. The classes for sign-in and e-sport need
    // detectChanges as well, because ngOnInit subscribes to their sources.
    const container = TestBed.createComponent(MainMobileContainerComponent);
    container.detectChanges();
    return container;
  };

  // The function sits on window and outlives a test. The component keeps one that it finds, so a
  // leftover would decide the next result.
  beforeEach(() => delete window.TerminalPrinterWidth);

  it('tells by classes of the body who is signed in and whether the e-sport section is open', async () => {
    await start();
    expect(classList).toContain('sb-anonymous');
    isLoggedIn.next(true);
    expect(classList).toContain('sb-loggedin');
    expect(classList).not.toContain('sb-anonymous');
    isLoggedIn.next(false);
    expect(classList).not.toContain('sb-loggedin');
    expect(classList).toContain('sb-anonymous');

    isSubPageEsport$.next(true);
    expect(classList).toContain('esport');
    // The second sign comes on before the first goes off: the class must survive the change, as
    // one of the two is enough.
    isFromEsport$.next(true);
    isSubPageEsport$.next(false);
    expect(classList).toContain('esport');
    isFromEsport$.next(false);
    expect(classList).not.toContain('esport');
  });

  it('hides only the pages of the offer while the offer is kept for signed-in users', async () => {
    const container = await start();
    // Checks the component anew on each call, so that waitFor, which repeats it, sees the banner
    // once its code has loaded.
    const shown = (): unknown => {
      container.detectChanges();
      const page = container.nativeElement.querySelector('.main-mobile-container') as HTMLElement;
      return {
        page: !page.classList.contains('is-hidden'),
        banner: container.nativeElement.querySelector('match-offer-for-logged-banner') !== null,
      };
    };
    await vi.waitFor(() => expect(shown()).toEqual({ page: true, banner: false }));
    // No sub-page is set at this point, and that counts as part of the offer, so the page gives
    // way to the banner.
    isMatchOfferEnabled$.next(false);
    await vi.waitFor(() => expect(shown()).toEqual({ page: false, banner: true }));
    // The offer is still off here. Payments are not among its pages, so the page returns all the
    // same.
    subPage.set('payments');
    await vi.waitFor(() => expect(shown()).toEqual({ page: true, banner: false }));
    subPage.set('pre-matches');
    await vi.waitFor(() => expect(shown()).toEqual({ page: false, banner: true }));
  });

  it("defines a receipt's width unless the terminal has done so", async () => {
    await start();
    expect(window.TerminalPrinterWidth?.()).toBe(500);

    const terminalWidth = (): number => 576;
    window.TerminalPrinterWidth = terminalWidth;
    // Construction is enough, without a check: the query parameters are delivered on subscribing.
    // The comparison is by identity, so even a wrapper around the terminal's function would fail.
    TestBed.createComponent(MainMobileContainerComponent);
    expect(window.TerminalPrinterWidth).toBe(terminalWidth);
  });
});
