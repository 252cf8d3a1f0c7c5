import { UtcDateIntoLocalTimezoneService } from './utc-date-into-local-timezone.service';

describe('dates of the servers', () => {
  const serviceIn = (zone: string) => {
    vi.stubEnv('TZ', zone);
    return new UtcDateIntoLocalTimezoneService();
  };

  afterEach(() => vi.unstubAllEnvs());

  it.each([
    ['America/Sao_Paulo', ' -3', '2026-05-01 09:00'],
    ['Asia/Kolkata', ' +5.5', '2026-05-01 17:30'],
    ['Pacific/Apia', ' +13', '2026-05-02 01:00'],
    ['UTC', undefined, '2026-05-01 12:00'],
  ])('in %s', (zone, timezone, expected) => {
    const service = serviceIn(zone);
    expect(service.timezone).toBe(timezone);
    expect(service.utcFullDateStringIntoLocaleFullDateString('2026-05-01T12:00:00')).toBe(expected);
    expect(service.utcFullDateStringIntoLocaleFullDateString('2026-05-01 12:00')).toBe(expected);
    expect(service.utcFullDateStringIntoLocaleFullDateString('2026-05-01T12:00:00Z')).toBe(expected);
  });

  it('stand in the time of their own season, whatever it is now', () => {
    const service = serviceIn('Europe/Lisbon');
    const dates = ['2026-01-15 12:00', '2026-03-29 01:30', '2026-07-15 12:00', '2026-10-25 01:30'];
    expect(dates.map((date) => service.utcFullDateStringIntoLocaleTimeString(date))).toEqual([
      '12:00',
      '02:30',
      '13:00',
      '01:30',
    ]);
  });

  it('are read with the pattern when they are not in ISO form', () => {
    const service = serviceIn('America/Sao_Paulo');
    const [date, pattern] = ['31.05.2026 01:30', 'dd.MM.yyyy HH:mm'];
    expect([
      service.utcFullDateStringIntoLocaleDateString(date, pattern),
      service.utcFullDateStringIntoLocaleTimeString(date, pattern),
      service.utcFullDateStringIntoLocaleTimeString(date),
      service.utcFullDateStringIntoLocaleTimeString('em breve', pattern),
    ]).toEqual(['30.05.2026', '22:30', '', '']);
  });
});
