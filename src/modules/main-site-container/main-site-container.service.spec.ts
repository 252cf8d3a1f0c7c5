/*
 * Checks what the container service reports after real navigations, with the headless flag on and
 * off. `start` sets up the injector and the routes, subscribes to both streams and returns an
 * object that holds their latest values, which the tests compare after each step.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MainSiteContainerService } from './main-site-container.service';

describe('MainSiteContainerService', () => {
  function start(cmsHeadlessApiEnabled: boolean) {
    // Spreads the environment into a new object, so the flag of one test does not reach the next.
    const helper = Object.assign(new EnvironmentHelper(), { environment: { ...environment, cmsHeadlessApiEnabled } });
    TestBed.configureTestingModule({
      providers: [
        { provide: EnvironmentHelper, useValue: helper },
        provideRouter([
          { path: 'plain', children: [] },
          {
            path: 'landing',
            children: [{ path: '', data: { hideColumnsOnHeadless: false, hideBreadcrumb: true }, children: [] }],
          },
          { path: 'odd', data: { hideBreadcrumb: 'yes' }, children: [] },
        ]),
      ],
    });
    const service = TestBed.inject(MainSiteContainerService);
    const latest: { hideColumns?: boolean; hideBreadcrumb?: boolean } = {};
    // Route data is emitted at the end of a navigation and not replayed, so the subscriptions must
    // come before the first `open`.
    service.getHideColumnObservable().subscribe((hide) => (latest.hideColumns = hide));
    service.getHideBreadcrumb().subscribe((hide) => (latest.hideBreadcrumb = hide));
    return { service, latest, open: (path: string) => TestBed.inject(Router).navigateByUrl(path) };
  }

  it('hides the columns for a route that has the mark, and for a page that asks', async () => {
    const { service, latest, open } = start(true);
    // The mark's value is `false` and the columns still hide: its presence counts. It sits on the
    // empty child, so the deepest route is the one read.
    await open('/landing');
    expect(latest).toEqual({ hideColumns: true, hideBreadcrumb: true });
    await open('/plain');
    expect(latest).toEqual({ hideColumns: false, hideBreadcrumb: false });
    service.doHideColumns();
    // Without the mark the page's request holds across the navigation, and 'yes' is not strictly
    // `true`.
    await open('/odd');
    expect(latest).toEqual({ hideColumns: true, hideBreadcrumb: false });
    service.doShowColumns();
    expect(latest.hideColumns).toBe(false);
  });

  it('leaves it to the pages alone without the headless content service', async () => {
    const { service, latest, open } = start(false);
    await open('/landing');
    expect(latest.hideColumns).toBe(false);
    service.doHideColumns();
    expect(latest.hideColumns).toBe(true);
  });
});
