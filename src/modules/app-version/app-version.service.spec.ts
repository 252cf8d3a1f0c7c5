/*
 * Checks what a published version does to an app that runs 2.3.0: nothing, an offered update or a
 * closed app. `start` builds the service around a fake remote config, releases its values and
 * returns the resulting state. The tests compare that state and then follow the router, whose
 * address shows whether the user was led to the update or held there by the guard.
 */
import { TestBed } from '@angular/core/testing';
import { mapToCanDeactivate, provideRouter, Router } from '@angular/router';
import { AppKind, config } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { BehaviorSubject } from 'rxjs';
import { AppVersionService } from './app-version.service';
import { RequiredUpdateGuard } from './required-update.guard';

describe('AppVersionService', () => {
  function start(remote: object | null, app: AppKind = 'mobile-android-app') {
    const edition = Object.assign(new EnvironmentHelper(), { config: { ...config, app, version: '2.3.0' } });
    const fetchedAndActivated$ = new BehaviorSubject(false);
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        { provide: EnvironmentHelper, useValue: edition },
        { provide: RemoteConfigService, useValue: { fetchedAndActivated$, getValue: () => JSON.stringify(remote) } },
      ],
    });
    const service = TestBed.inject(AppVersionService);
    const state = () => [service.blockApp.value, service.updateApp.value, service.currentVersion.value];
    expect(state()).toEqual([false, false, '2.3.0']);
    // The subject emits synchronously and the check runs within this call, so the state can be
    // read right after it. The navigation to the update page ends later and has to be waited for.
    fetchedAndActivated$.next(true);
    return state();
  }

  // Only a higher major number blocks: 2 < 3 holds, while 2 < 1 and, for `beta`, 2 < NaN do not
  // and merely offer the update.
  it.each([
    ['a new major version', '3.0.0', [true, false, '3.0.0']],
    ['a new minor version', '2.4.0', [false, true, '2.4.0']],
    ['an older version', '1.9.0', [false, true, '1.9.0']],
    ['a version without numbers', 'beta', [false, true, 'beta']],
    ['its own version', '2.3.0', [false, false, '2.3.0']],
  ])('tells what %s means for the app', async (_, version, state) => {
    expect(start({ updateEnabled: true, version })).toEqual(state);
    const [isBlocked] = state;
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(isBlocked ? '/br/versao-do-app' : '/'));
  });

  it('leads whoever comes back to a closed app to the update, but not away from its download', async () => {
    start({ updateEnabled: true, version: '3.0.0' });
    const router = TestBed.inject(Router);
    const comeBack = (): boolean => document.dispatchEvent(new Event('visibilitychange'));
    await vi.waitFor(() => expect(router.url).toBe('/br/versao-do-app'));

    await router.navigateByUrl('/br/ajuda');
    comeBack();
    await vi.waitFor(() => expect(router.url).toBe('/br/versao-do-app'));

    await router.navigateByUrl('/in-app-browser?url=a.apk');
    // Spied on after the move to the download, so that this move does not count. The service
    // decides while the event is dispatched, so the expectation needs no waiting.
    const navigate = vi.spyOn(router, 'navigateByUrl');
    comeBack();
    expect(navigate).not.toHaveBeenCalled();
  });

  it('closes every way out of a required update', async () => {
    start({ updateEnabled: true, version: '3.0.0' });
    const router = TestBed.inject(Router);
    await vi.waitFor(() => expect(router.url).toBe('/br/versao-do-app'));
    const canDeactivate = mapToCanDeactivate([RequiredUpdateGuard]);
    // The wildcard has to come last, because the router takes the first route that matches.
    router.resetConfig(
      ['in-app-browser', 'br/versao-do-app', '**'].map((path) => ({ path, children: [], canDeactivate })),
    );

    expect(await router.navigateByUrl('/in-app-browser?url=a.apk')).toBe(true);
    expect(await router.navigateByUrl('/br/ajuda')).toBe(false);
    expect(await router.navigateByUrl('/br/versao-do-app')).toBe(true);
    // An update page is known by how its address starts, and `/br` is shorter than
    // `/br/versao-do-app`.
    expect(await router.navigateByUrl('/br')).toBe(false);
  });

  // Rows without a third entry get the default of `start`, the package edition. The store edition
  // does not even ask for the remote values.
  it.each<[string, object | null, AppKind?]>([
    ['the check is off', { updateEnabled: false, version: '3.0.0' }],
    ['nothing is published', null],
    ['it comes from the store', { updateEnabled: true, version: '3.0.0' }, 'mobile-android-app-google-play'],
  ])('leaves the app as it is when %s', (_, remote, app) => {
    expect(start(remote, app)).toEqual([false, false, '2.3.0']);
  });
});
