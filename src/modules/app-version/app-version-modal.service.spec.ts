/*
 * Starts AppVersionModalService repeatedly with different remote values and checks whether it
 * queues the update bar. Each start gets a fresh injector, while localStorage is cleared only
 * between tests, so dismissals and time stamps carry over as on a device.
 */
import { TestBed } from '@angular/core/testing';
import { AppKind, config, environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { of } from 'rxjs';
import { AppVersionModalService } from './app-version-modal.service';

/**
 * The versions in the tables are chosen against this one: 2.4.0 is a higher minor version, 2.3.1
 * only a patch.
 */
const INSTALLED = '2.3.0';
const STORE = 'mobile-android-app-google-play';
const PACKAGE = 'mobile-android-app';

describe('AppVersionModalService', () => {
  beforeEach(() => localStorage.clear());

  /** One start of the app; the device keeps what the last one has left. */
  function start(app: AppKind, remote: object | string, timestamp?: number, production = true) {
    // Discards the former service, so that its constructor runs again and reads the stored
    // dismissal anew.
    TestBed.resetTestingModule();
    const addToQueue = vi.fn();
    // Defaults that a test can override. The storeUrls matter: without them the service ignores a
    // store version.
    const published = { updateEnabled: true, storeUrls: { br: 'https://store.example/br' } };
    const values: Record<string, string | undefined> = {
      [app === STORE ? 'android_app_google_play_version' : 'android_app_version']:
        typeof remote === 'string' ? remote : JSON.stringify({ ...published, ...remote }),
      mobile_app_new_version_notification_timestamp: timestamp?.toString(),
    };
    const edition = new EnvironmentHelper();
    Object.assign(edition, {
      config: { ...config, app, version: INSTALLED },
      environment: { ...environment, production },
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: EnvironmentHelper, useValue: edition },
        { provide: RedirectionQueueService, useValue: { addToQueue } },
        {
          provide: RemoteConfigService,
          useValue: { fetchedAndActivated$: of(false, true), getValue: (key: string) => values[key] },
        },
      ],
    });
    // The stubbed config emits false, then true, synchronously. The check has therefore finished
    // when inject returns, and the queue can be examined at once.
    const service = TestBed.inject(AppVersionModalService);
    return { dismiss: () => service.cacheCurrentVersion(), isOffered: addToQueue.mock.calls.length > 0 };
  }

  // A package is offered only for a higher minor version of the same major one, the store for any
  // higher version. 2.10.0 shows that the parts compare as numbers, since the text "10" sorts
  // before "3".
  it.each<[AppKind, string, boolean]>([
    [PACKAGE, '2.4.0', true],
    [PACKAGE, '2.10.0', true],
    [PACKAGE, '2.3.1', false],
    [PACKAGE, '2.2.0', false],
    [PACKAGE, '3.4.0', false],
    [STORE, '2.3.1', true],
    [STORE, '3.0.0', true],
    [STORE, '2.3.0', false],
    [STORE, '2.2.9', false],
    ['mobile-web', '2.4.0', false],
  ])('offers %s the version %s: %s', (app, version, isOffered) => {
    expect(start(app, { version }).isOffered).toBe(isOffered);
    // Outside production the service never subscribes, so even a first time stamp changes nothing.
    expect(start(app, { version }, 1, false).isOffered).toBe(false);
    expect(start(app, { version, updateEnabled: false }).isOffered).toBe(false);
  });

  // The last value is well formed and newer, but has no storeUrls.
  it.each(['', '{', 'null', '{"version":3,"updateEnabled":true}', '{"version":"9.0.0","updateEnabled":true}'])(
    'offers nothing for the remote value %j',
    (value) => expect(start(STORE, value).isOffered).toBe(false),
  );

  it.each<[AppKind, string, string]>([
    [PACKAGE, '2.4.0', '2.5.0'],
    [STORE, '2.3.1', '2.3.2'],
  ])('offers %s no dismissed version again, until a newer one or a new time stamp comes', (app, old, next) => {
    // This start stores the time stamp 99, and the dismissal adds the version beside it.
    start(app, { version: old }, 99).dismiss();
    expect(start(app, { version: old }, 99).isOffered).toBe(false);
    // As texts, 100 comes before 99.
    expect(start(app, { version: old }, 100).isOffered).toBe(false);
    // The last start stored "100", and "101" is greater as a text too, so the dismissal is passed
    // over for this start.
    expect(start(app, { version: old }, 101).isOffered).toBe(true);
    // The dismissed version is still stored and 101 is no longer new, so the offer is gone again.
    expect(start(app, { version: old }, 101).isOffered).toBe(false);
    // Needs no new time stamp, because the version is above the dismissed one.
    expect(start(app, { version: next }, 101).isOffered).toBe(true);
  });
});
