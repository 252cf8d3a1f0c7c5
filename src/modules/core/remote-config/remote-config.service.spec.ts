/*
 * Checks which value a reader gets before, after and without an answer from the operator's file.
 * Creating the service sends the request; each test then answers it, lets it fail or activates
 * values directly, and compares them with the copy in localStorage.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { activateRemoteConfig, getRemoteConfigValue } from './remote-config-value';
import { RemoteConfigService } from './remote-config.service';

const key = RemoteConfigKey.registrationBlockage;

describe('remote values', () => {
  // The activated values live in a module variable that outlasts the TestBed, so they are reset
  // along with the storage.
  beforeEach(() => {
    activateRemoteConfig({});
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  });

  const request = () => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/op/remote-config'));
  const keep = (value: string) =>
    localStorage.setItem('remoteConfig', JSON.stringify({ [key]: { _source: 'remote', _value: value } }));

  it('are there once fetched, and the device keeps them', async () => {
    const remoteConfig = TestBed.inject(RemoteConfigService);
    expect([remoteConfig.fetchedAndActivated$.value, remoteConfig.getValue(key)]).toEqual([false, undefined]);
    request().flush({ [key]: 'new' });
    // The answer passes through several promises before the service announces it, so it isn't
    // visible right after the flush.
    await vi.waitUntil(() => remoteConfig.fetchedAndActivated$.value);
    expect(remoteConfig.getValue(key)).toBe('new');
    expect(JSON.parse(localStorage.getItem('remoteConfig')!)).toEqual({ [key]: { _source: 'remote', _value: 'new' } });
  });

  it('are those of the last run while there is no answer, and none when that copy is broken', async () => {
    keep('old');
    const remoteConfig = TestBed.inject(RemoteConfigService);
    request().error(new ProgressEvent('error'));
    // Lets the rejection reach the service first; otherwise the check would only see the initial
    // state.
    await new Promise((resolve) => setTimeout(resolve));
    expect([remoteConfig.fetchedAndActivated$.value, getRemoteConfigValue(key)]).toEqual([false, 'old']);
    // The copy is parsed anew at each reading, so the damage shows at once.
    localStorage.setItem('remoteConfig', '{');
    expect(getRemoteConfigValue(key)).toBeUndefined();
  });

  it('that are empty now are those of the last run where the device could not take the new ones', () => {
    keep('old');
    // An empty text counts as no value, so the reading falls through to the device's copy.
    activateRemoteConfig({ [key]: { _source: 'static', _value: '' } });
    expect(getRemoteConfigValue(key)).toBe('old');
  });
});
