import { formatDate, formatDateUtc } from './date';

describe('dates', () => {
  it('are written with the names of the app language', () => {
    expect(formatDate(new Date(2026, 1, 3, 21, 5), "EEEE, d 'de' MMMM HH:mm")).toBe(
      'terça-feira, 3 de fevereiro 21:05',
    );
  });

  it('are written in Coordinated Universal Time', () => {
    expect(formatDateUtc('2026-02-03T23:30:00-03:00', 'yyyy-MM-dd HH:mm')).toBe('2026-02-04 02:30');
  });

  it('keep the day of a text without a time', () => {
    expect(formatDate('2026-02-03', 'dd.MM')).toBe('03.02');
  });

  it('that cannot be read give an empty text', () => {
    expect([formatDate('soon', 'dd.MM'), formatDateUtc('soon', 'dd.MM')]).toEqual(['', '']);
  });
});
