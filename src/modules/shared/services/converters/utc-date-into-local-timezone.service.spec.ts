import { UtcDateIntoLocalTimezoneService } from './utc-date-into-local-timezone.service';

describe('dates of the servers', () => {
  const serviceAt = (hoursFromUtc: number) => {
    vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-hoursFromUtc * 60);
    const service = new UtcDateIntoLocalTimezoneService();
    vi.restoreAllMocks();
    return service;
  };

  it.each([
    [-3, ' -3', '2026-05-01 09:00'],
    [5.5, ' +5.5', '2026-05-01 17:30'],
    [13, ' +13', '2026-05-02 01:00'],
    [0, undefined, '2026-05-01 12:00'],
  ])('%s hours from UTC', (hours, timezone, expected) => {
    const service = serviceAt(hours);
    expect(service.timezone).toBe(timezone);
    expect(service.utcFullDateStringIntoLocaleFullDateString('2026-05-01T12:00:00')).toBe(expected);
    expect(service.utcFullDateStringIntoLocaleFullDateString('2026-05-01 12:00')).toBe(expected);
  });

  it('are read with the pattern when the browser does not know their form', () => {
    const service = serviceAt(-3);
    const [date, pattern] = ['31.05.2026 01:30', 'dd.MM.yyyy HH:mm'];
    expect([
      service.utcFullDateStringIntoLocaleDateString(date, pattern),
      service.utcFullDateStringIntoLocaleTimeString(date, pattern),
      service.utcFullDateStringIntoLocaleTimeString(date),
      service.utcFullDateStringIntoLocaleTimeString('em breve', pattern),
    ]).toEqual(['30.05.2026', '22:30', '', '']);
  });
});
