import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { RemoteConfigService } from './remote-config.service';
import { activateRemoteConfig, getRemoteConfigValue } from './remote-config-value';

const key = RemoteConfigKey.registrationBlockage;

describe('remote values', () => {
  beforeEach(() => {
    activateRemoteConfig({});
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  });

  const request = () => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/op/remote-config'));

  it('are there once fetched, and the device keeps them', () => {
    const remoteConfig = TestBed.inject(RemoteConfigService);
    expect([remoteConfig.fetchedAndActivated$.value, remoteConfig.getValue(key)]).toEqual([false, undefined]);
    request().flush({ [key]: 'new' });
    expect([remoteConfig.fetchedAndActivated$.value, remoteConfig.getValue(key)]).toEqual([true, 'new']);
    expect(JSON.parse(localStorage.getItem('remoteConfig')!)).toEqual({ [key]: { _source: 'remote', _value: 'new' } });
  });

  it('are those of the last run while there is no answer, and none when that copy is broken', () => {
    localStorage.setItem('remoteConfig', JSON.stringify({ [key]: { _source: 'remote', _value: 'old' } }));
    const remoteConfig = TestBed.inject(RemoteConfigService);
    request().error(new ProgressEvent('error'));
    expect([remoteConfig.fetchedAndActivated$.value, getRemoteConfigValue(key)]).toEqual([false, 'old']);
    localStorage.setItem('remoteConfig', '{');
    expect(getRemoteConfigValue(key)).toBeUndefined();
  });
});
