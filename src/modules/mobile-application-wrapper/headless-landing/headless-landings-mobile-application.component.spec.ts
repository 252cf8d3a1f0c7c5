/*
 * Renders the landing page with a stubbed content service and edition, and checks which buttons
 * and steps appear on which device. Each test first fakes the user agent, then calls open with the
 * Android and iOS modes, and reads the buttons from the rendered element.
 */
import { TestBed } from '@angular/core/testing';
import { PwaService } from '@modules/pwa/pwa.service';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';

import { provideEdition } from '@testing/provide-edition';
import { of } from 'rxjs';
import { HeadlessLandingsMobileApplicationComponent } from './headless-landings-mobile-application.component';

/**
 * The browser's userAgent can't be assigned, so its getter is replaced. This must come before
 * open, which creates the component.
 */
const onDevice = (userAgent: string) => vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);

describe('the page that offers the app', () => {
  // Gives the real user agent back, so that no test runs on the device of the one before.
  afterEach(() => vi.restoreAllMocks());

  async function open(androidMode: string, iosMode: string, sftpRepositoryUrl = 'https://packages.example/') {
    const landing = { stepsAndroidPlainHtml: ['<p>Baixe</p>'], stepsIosPlainHtml: [], androidMode, iosMode };
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { sftpRepositoryUrl } }),
        { provide: PwaService, useValue: { pwaAvailable$: of(false) } },
        { provide: CmsHeadlessStaticsRepository, useValue: { getLandingsMobileApplication: () => of(landing) } },
      ],
    });
    const fixture = TestBed.createComponent(HeadlessLandingsMobileApplicationComponent);
    // Waits until the content and the template have settled; before that the buttons may not be
    // there.
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // A function, so the buttons are read at the time of the call.
    const buttons = () => [...element.querySelectorAll('button')].map(({ textContent }) => textContent.trim());
    return { fixture, element, buttons };
  }

  // The iOS mode has no effect on Android. An unknown Android mode loses its own button, but the
  // one for all versions remains.
  it.each([
    ['apk', 'app-store', ['download android apk', 'See all versions']],
    ['google-play-store', '', ['Check in play store', 'See all versions']],
    ['another', 'app-store', ['See all versions']],
  ])('shows on Android, for the modes "%s" and "%s", the buttons %j', async (androidMode, iosMode, expected) => {
    onDevice('Mozilla/5.0 (Linux; Android 14) Chrome/130');
    const { buttons } = await open(androidMode, iosMode);
    expect(buttons()).toEqual(expected);
  });

  it('shows both versions where neither can run, and no package that the edition lacks', async () => {
    onDevice('Mozilla/5.0 (X11; Linux x86_64) Chrome/130');
    const { buttons, element } = await open('apk', 'app-store', '');
    // Looks just for the kinds of button that must be absent, so the test doesn't depend on which
    // others the page offers.
    expect(buttons().filter((text) => /apk|all versions/.test(text))).toEqual([]);
    expect(buttons()).toContain('Check in app store');
    // The Android steps are expected on a desktop too.
    expect(element.textContent).toContain('Baixe');
  });
});
