/*
 * Runs the small text, date and number pipes without Angular's test bed: each is created with new
 * and called directly, as none of them injects anything. One table covers plain input and output,
 * broken and missing values included; two further tests cover what a fixed table row can't show,
 * an offset that depends on the device and a memory that lasts between calls.
 */
import { EParticipant } from '../enums/e-participant.enum';
import { DashscorePipe } from './dashscore.pipe';
import { DateFormatUtcPipe } from './date-format-utc.pipe';
import { DateFormatPipe } from './date-format.pipe';
import { DateIsoPipe } from './date-iso.pipe';
import { DateMiniPipe } from './date-mini.pipe';
import { DecodeUrlPipe } from './decode-url.pipe';
import { FlattenArrayPipe } from './flatten-array.pipe';
import { KeysPipe } from './keys.pipe';
import { ParticipantsPipe } from './participants.pipe';
import { ScorePipe } from './score.pipe';
import { StakePipe } from './stake.pipe';
import { StripHtmlPipe } from './strip-html.pipe';

describe('pipes', () => {
  // Each row holds a function, so a pipe is created and run inside its own test and an error there
  // fails that row alone. Some rows sit on an edge: 23:30 at -03:00 is 02:30 of the next day in
  // UTC; " 2 - 1 " loses its outer blanks, then both inner ones become dashes beside the one it
  // has; 2.675 is stored slightly below its value, so toFixed alone would give 2.67; and the keys
  // compare as text, so "10" precedes "9".
  it.each<[string, () => unknown, unknown]>([
    ['a date', () => new DateFormatPipe().transform('2026-03-09T22:05:00', 'd MMMM, HH:mm'), '9 março, 22:05'],
    ['a date by its pattern', () => new DateFormatPipe().transform('09.03.26', 'yyyy-MM-dd', 'dd.MM.yy'), '2026-03-09'],
    ['a broken date', () => new DateFormatPipe().transform('soon', 'yyyy'), ''],
    ['a missing date', () => new DateFormatPipe().transform(undefined, 'yyyy', 'yyyy'), ''],
    ['a date in UTC', () => new DateFormatUtcPipe().transform('2026-03-09T23:30:00-03:00', 'dd HH:mm'), '10 02:30'],
    ['a missing date in UTC', () => new DateFormatUtcPipe().transform(null, 'dd'), ''],
    ['a broken instant', () => new DateIsoPipe().transform('soon'), ''],
    ['a score in an address', () => new DashscorePipe().transform(' 2 - 1 '), '2---1'],
    ['an address', () => new DecodeUrlPipe().transform('S%C3%A9rie%2FA+'), 'Série/A+'],
    ['a broken address', () => new DecodeUrlPipe().transform('100%'), '100%'],
    ['a nested list', () => new FlattenArrayPipe().transform([1, [2, [3, []]]]), [1, 2, 3]],
    ['no list', () => new FlattenArrayPipe().transform(null), undefined],
    [
      'the keys',
      () => new KeysPipe().transform({ b: 1, 9: 2, B: 3, 10: 4 }).map(({ key }) => key),
      ['10', '9', 'B', 'b'],
    ],
    ['two sides', () => new ParticipantsPipe().transform({ home: 'Grêmio', away: 'Santos' }), 'Grêmio - Santos'],
    ['one side', () => new ParticipantsPipe().transform({ home: 'Campeão', away: '' }), 'Campeão'],
    ['a home score', () => new ScorePipe().transform({ home: '3', away: 0 }, EParticipant.Home), 3],
    ['an away score', () => new ScorePipe().transform({ home: '3', away: 0 }, EParticipant.Away), 0],
    ['no score yet', () => new ScorePipe().transform({ home: '-', away: '' }, EParticipant.Home), undefined],
    ['an empty score', () => new ScorePipe().transform({ home: '-', away: '' }, EParticipant.Away), undefined],
    ['half a cent', () => new StakePipe().transform(2.675, 'BRL'), '2.68 BRL'],
    ['a short amount', () => new StakePipe().transform(0.1, 'BRL'), '0.10 BRL'],
    ['no amount', () => new StakePipe().transform(undefined, 'BRL'), ''],
    ['tags', () => new StripHtmlPipe().transform('<b>a</b> <i\nid="x">b</i>'), 'a <i\nid="x">b'],
  ])('show %s', (_name, shown, expected) => expect(shown()).toEqual(expected));

  it('keep an instant when they change its offset', () => {
    const iso = new DateIsoPipe().transform('2019-09-18T17:00:52.300Z');
    // The pattern accepts any offset, so the test passes in every time zone; the eight characters
    // after the T leave no room for milliseconds.
    expect(iso).toMatch(/^[-\d]+T[:\d]{8}([-+]\d\d:\d\d|Z)$/);
    // The 300 milliseconds are gone, the instant is otherwise the same. Month 8 is September, as
    // Date.UTC counts from 0.
    expect(Date.parse(iso)).toBe(Date.UTC(2019, 8, 18, 17, 0, 52));
  });

  it('remember the day of a match', () => {
    // One pipe for all calls: a new one would have no day stored for id 7.
    const pipe = new DateMiniPipe();
    expect(pipe.getDate({ id: 7, date: '2025-12-31T23:59:00' })).toBe('2025-12-31');
    // The later date is ignored, since id 7 already has its day.
    expect(pipe.getDate({ id: 7, date: '2026-01-02T12:00:00' })).toBe('2025-12-31');
    expect(pipe.getDate({ id: 0, date: '2026-01-02T12:00:00' })).toBeNull();
  });
});
