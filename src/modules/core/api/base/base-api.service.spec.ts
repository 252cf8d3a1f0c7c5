import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { AppConfig } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BaseApiService } from './base-api.service';

class Client extends BaseApiService {
  readonly addresses = [this.url, this.betslipUrl, this.systemUrl];
}

const old = classic('https://op.test');
const old2: AppConfig = { ...old, environment: { ...old.environment, api2Enabled: true } };

it.each([
  ['addresses of their own', phoneBrowser('https://op.test'), 'betslips/', 'system/'],
  ['the second generation alone', old2, 'classic/_api/v2/betslip/', 'classic/_api/v1/'],
  ['the first generation', old, 'classic/_api/v1/betslip/', 'classic/_api/v1/'],
])('bets and settings have %s', (_, edition, betslips, system) => {
  TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue: edition }] });
  const { addresses } = TestBed.runInInjectionContext(() => new Client());
  expect(addresses).toEqual(['classic/_api/v1/', betslips, system].map((path) => `https://op.test/op/${path}`));
});
