/*
 * Checks where a press on the install entry leads for different editions and published values, on
 * a simulated Android phone. `createEntry` builds the component with a fake remote configuration
 * and returns functions to press the button and to publish a new value. Both ways out of the page,
 * a new window and the router, are replaced by spies, so one address can be compared whichever way
 * was taken.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { PwaService } from '@modules/pwa/pwa.service';
import { BehaviorSubject } from 'rxjs';
import { AppInstallEntryComponent } from './app-install-entry.component';

describe('the entry that installs the app', () => {
  const published = JSON.stringify({ repositoryUrl: 'https://apps.example/' });
  const aboutTheApp = '/br/download-app-dispositivos-moveis';

  // The tests share this subject and nothing sets it back, so the test that turns it to true
  // stands last.
  const pwa = { pwaAvailable$: new BehaviorSubject(false), addToHomeScreen: vi.fn() };

  /** An entry on an Android phone, and where a press on it leads. */
  const createEntry = (remoteVersion: string, edition: { playStore?: object; sftpAndroidApps?: readonly string[] }) => {
    const { environment, config } = new EnvironmentHelper();
    // `getValue` looks the value up at each call, and `Object.assign` below returns this same
    // object, so `publish` can change what the component reads.
    const remoteConfig = { value: remoteVersion, getValue: () => remoteConfig.value };
    // Emits at once, as false, so the entry already works out an address before anything is
    // fetched.
    const fetchedAndActivated$ = new BehaviorSubject(false);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: EnvironmentHelper,
          useValue: { config, environment: { ...environment, playStore: {}, sftpAndroidApps: [], ...edition } },
        },
        { provide: RemoteConfigService, useValue: Object.assign(remoteConfig, { fetchedAndActivated$ }) },
        { provide: PwaService, useValue: pwa },
      ],
    });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const fixture = TestBed.createComponent(AppInstallEntryComponent);
    const used = vi.fn();
    fixture.componentInstance.clickEvent.subscribe(used);
    const press = () => {
      fixture.detectChanges();
      fixture.nativeElement.querySelector('button').click();
      // Each call is a list of arguments, so flattening puts the address first. A press that
      // neither opens nor navigates gives undefined.
      return [...open.mock.calls, ...navigate.mock.calls].flat()[0];
    };
    const publish = (value: string) => {
      remoteConfig.value = value;
      fetchedAndActivated$.next(true);
    };
    return { press, publish, used };
  };

  beforeEach(() => {
    // Has to be in place before an entry is created, because the component stores its platform in
    // fields at that moment.
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 15) Chrome/140');
  });
  afterEach(() => vi.restoreAllMocks());

  // In order: the store wins over a package; the edition's own language is taken if listed; a list
  // without it falls back to English; an empty list, an empty value or an address that isn't a web
  // address leads to the page about the app.
  it.each([
    [published, { playStore: { en: 'https://store.example/' }, sftpAndroidApps: ['br'] }, 'https://store.example/'],
    [published, { sftpAndroidApps: ['pl', 'br'] }, 'https://apps.example/korvanocom-br.apk'],
    [published, { sftpAndroidApps: ['pl'] }, 'https://apps.example/korvanocom-en.apk'],
    [published, {}, aboutTheApp],
    ['', { sftpAndroidApps: ['br'] }, aboutTheApp],
    ['{"repositoryUrl":"javascript:alert(1)//"}', { sftpAndroidApps: ['br'] }, aboutTheApp],
  ])('with %s published and %o in the edition leads to %s', (remoteVersion, edition, address) => {
    const { press, used } = createEntry(remoteVersion, edition);
    expect(press()).toBe(address);
    expect(used).toHaveBeenCalledOnce();
  });

  // The cut-off JSON yields an empty address rather than an error in the stream, so the stream
  // survives to take the next value.
  it('takes what is published after a broken value', () => {
    const { press, publish } = createEntry('{"repositoryUrl', { sftpAndroidApps: ['br'] });
    publish(published);
    expect(press()).toBe('https://apps.example/korvanocom-br.apk');
  });

  it("shows the browser's own prompt while there is one", () => {
    const { press, used } = createEntry(published, { playStore: { en: 'https://store.example/' } });
    pwa.pwaAvailable$.next(true);
    // Although a store address exists, the prompt takes precedence: no window opens and the router
    // isn't called.
    expect(press()).toBeUndefined();
    expect(pwa.addToHomeScreen).toHaveBeenCalledOnce();
    expect(used).toHaveBeenCalledOnce();
  });
});
