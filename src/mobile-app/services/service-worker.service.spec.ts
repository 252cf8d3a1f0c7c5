import { TestBed } from '@angular/core/testing';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ServiceWorkerService } from './service-worker.service';

describe('ServiceWorkerService', () => {
  const register = vi.fn();
  const getRegistration = vi.fn();

  const start = (createServiceWorker: boolean, production: boolean): void => {
    const environmentHelper = new EnvironmentHelper();
    const { config, environment } = environmentHelper;
    Object.assign(environmentHelper, {
      config: { ...config, createServiceWorker, serviceWorkerPublicPath: '/worker.js' },
      environment: { ...environment, production },
    });
    // The service reads its settings while it is built, so they have to be complete before it is
    // injected.
    TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue: environmentHelper }] });
    TestBed.inject(ServiceWorkerService).init();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockReturnValue();
    register.mockReset().mockResolvedValue({});
    getRegistration.mockReset().mockResolvedValue(undefined);
    // The service tests whether the property exists on the navigator, which is why it is deleted
    // again afterwards and not just set to undefined.
    Object.assign(navigator, { serviceWorker: { register, getRegistration } });
  });
  afterEach(() => {
    vi.useRealTimers();
    Reflect.deleteProperty(navigator, 'serviceWorker');
  });

  it('registers the worker at once, and in production when the first pages have loaded', async () => {
    start(true, true);
    // One millisecond short of the 15 seconds that production waits. The async variant also lets
    // promises settle, which the registration needs after its timer.
    await vi.advanceTimersByTimeAsync(14_999);
    expect(register).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(register).toHaveBeenCalledExactlyOnceWith('/worker.js', { scope: '/' });

    TestBed.resetTestingModule();
    start(true, false);
    // Outside production the delay is 0, but the registration still runs from a timer and not
    // within init.
    await vi.advanceTimersByTimeAsync(0);
    expect(register).toHaveBeenCalledTimes(2);
  });

  it('registers none over another, and none for an edition without', async () => {
    start(false, false);
    TestBed.resetTestingModule();
    getRegistration.mockResolvedValue({});
    start(true, false);
    await vi.advanceTimersByTimeAsync(0);
    // Once for two starts: the edition without a worker doesn't even ask for an existing
    // registration.
    expect(getRegistration).toHaveBeenCalledOnce();
    expect(register).not.toHaveBeenCalled();
  });
});
