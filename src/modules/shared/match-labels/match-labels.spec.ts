/*
 * Renders the two label components with given inputs and compares their whole text, blanks
 * included. Inputs are set before the first change detection, so each row tests a fresh first
 * rendering.
 */
import { TestBed } from '@angular/core/testing';
import { MatchPeriodTypeComponent } from './match-period-type.component';
import { MatchTimeComponent } from './match-time.component';

describe('match labels', () => {
  // Only the exact trio for college basketball gives "tempo"; another region or sport falls back
  // to the sport's own word. Sports are matched by case, and "constructor" must find nothing
  // inherited from Object.
  it.each([
    ['football', '', '', ' tempo '],
    ['basketball', 'north-america', 'nba', 'qrt.'],
    ['basketball', 'north-america', 'ncaa', 'tempo'],
    ['basketball', 'brasil', 'ncaa', 'qrt.'],
    ['e-basketball', 'north-america', 'ncaa', 'qrt.'],
    ['cs:go', '', '', ' mapa '],
    ['Football', '', '', ''],
    ['constructor', '', '', ''],
  ])('a period of %s in %s, %s is called "%s"', (sportType, region, league, word) => {
    const fixture = TestBed.createComponent(MatchPeriodTypeComponent);
    fixture.componentRef.setInput('sportType', sportType);
    fixture.componentRef.setInput('region', region);
    fixture.componentRef.setInput('league', league);
    fixture.detectChanges();
    expect(fixture.nativeElement.textContent).toBe(word);
  });

  // A minute of 0 counts as none, so the remaining time is shown if asked for: "00:12:34" cut from
  // 3 to 8 gives "12:34".
  it.each([
    [{ currentMinute: 67, remainingTime: '00:12:34' }, 'remainingTime', '67`'],
    [{ currentMinute: 0, remainingTime: '00:12:34' }, 'remainingTime', '12:34'],
    [{ currentMinute: 0, remainingTime: '00:12:34' }, 'currentMinute', ''],
    [{ currentMinute: null, remainingTime: null }, 'remainingTime', ''],
    [null, 'remainingTime', ''],
  ])('the clock of %o, showing %s, reads "%s"', (stats, show, text) => {
    const fixture = TestBed.createComponent(MatchTimeComponent);
    fixture.componentRef.setInput('stats', stats);
    fixture.componentRef.setInput('show', show);
    fixture.detectChanges();
    expect(fixture.nativeElement.textContent).toBe(text);
  });
});
