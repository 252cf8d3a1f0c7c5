import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { korvanocom } from '@editions/brands/korvanocom';
import { ombrix } from '@editions/brands/ombrix';
import { tessaro } from '@editions/brands/tessaro';
import type { Brand } from '@environments';
import { RateFormat } from '@modules/shared/models/rate-format';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { defaultRateFormat } from './default-rate-format';
import { RateService } from './rate.service';

it.each<[Brand, string, string | undefined, RateFormat]>([
  [korvanocom, 'GB', 'decimal', 'fractional'],
  [ombrix, 'GB', 'decimal', 'fractional'],
  [tessaro, 'GB', 'decimal', 'decimal'],
  [korvanocom, 'CA', 'decimal', 'american'],
  [ombrix, 'CA', 'fraction', 'fractional'],
  [korvanocom, 'BR', 'american', 'american'],
  [korvanocom, 'BR', 'hongkong', 'decimal'],
  [korvanocom, 'BR', undefined, 'decimal'],
])('the odds of $0.brand in $1, where the settings say $2, are $3', ({ traits }, country, settingsFormat, format) => {
  expect(defaultRateFormat(traits, country, settingsFormat)).toBe(format);
});

describe('RateService', () => {
  const start = () => {
    TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
    return TestBed.inject(RateService);
  };
  const answer = async (path: string, body: object) => {
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith(path))
      .flush(body);
    await Promise.resolve();
    await new Promise((resolve) => setTimeout(resolve));
  };

  afterEach(() => localStorage.clear());

  it("starts with the user's own choice", () => {
    localStorage.setItem(LocalStorageNamespace.BETSLIP_SETTINGS, '{"rateFormatState":"american"}');
    expect(start().type.value).toBe('american');
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.includes('settings'));
  });

  it('waits for settings and country, then follows the country until the user chooses', async () => {
    const service = start();
    await answer('/system/settings/', { oddsFormat: 'decimal' });
    expect(service.type.value).toBe('decimal');
    await answer('/user/info/', { country_ip: 'GB' });
    expect(service.type.value).toBe('fractional');

    TestBed.inject(LocalStorageService).setValue(LocalStorageNamespace.BETSLIP_SETTINGS, 'rateFormatState', 'decimal');
    service.type.next('decimal');
    TestBed.inject(AuthorizationService).refreshSession(false, true);
    await answer('/user/info/', { country_ip: 'CA' });
    expect(service.type.value).toBe('decimal');
  });
});
