/*
 * Checks through the drawn text that a market bar falls back to whatever market is offered without
 * taking that for the user's wish. The host component removes the bar while its list is empty, so
 * a choice that comes back must have been held outside the bar, in the wishes under its key.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { market, match } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';
import { provideUser } from '@testing/test-user';
import { MarketChooserComponent } from '../market-chooser/market-chooser.component';
import { MarketBarComponent } from './market-bar.component';

const [RESULT, HANDICAP] = [21, 22];

@Component({
  imports: [MarketBarComponent],
  template: `
    @if (matches().length > 0) {
      <market-bar [key]="1" [matches]="matches()" />
    }
  `,
})
class ListComponent {
  readonly matches = signal([match('both')]);
}

it('comes back with the market that the user has chosen, never with the only one that was left', () => {
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideStillEngine(), provideUser()] });
  const engine = TestBed.inject(StillEngine);
  engine.setColumns(
    new PrimaryColumn(RESULT, [], 1, 'Resultado final', false, 1),
    new PrimaryColumn(HANDICAP, [], 1, 'Handicap', false, 2),
  );
  // The match "both" has a market in each column, while "handicap" and "result" have one each, so
  // the ids passed to show decide which columns are offered.
  engine.setMarket(market('1', 'both', [2], { primary_column: RESULT }));
  engine.setMarket(market('2', 'both', [2], { primary_column: HANDICAP }));
  engine.setMarket(market('3', 'handicap', [2], { primary_column: HANDICAP }));
  engine.setMarket(market('4', 'result', [2], { primary_column: RESULT }));
  const fixture = TestBed.createComponent(ListComponent);
  const show = (...ids: string[]) => {
    fixture.componentInstance.matches.set(ids.map((id) => match(id)));
    fixture.detectChanges();
    return fixture.nativeElement.textContent.trim();
  };
  expect([show('both'), show('handicap'), show(), show('both')]).toEqual([
    'Resultado final',
    'Handicap',
    '',
    'Resultado final',
  ]);

  // Setting the model makes the bar store 22 under key 1; the fallbacks above wrote nothing there.
  fixture.debugElement.query(By.directive(MarketChooserComponent)).componentInstance.setPrimaryColum.set(HANDICAP);
  fixture.detectChanges();
  // For "result" only 21 is offered, so the wish for 22 waits; it outlives the bar and holds again
  // with "both".
  expect([show('result'), show(), show('both')]).toEqual(['Resultado final', '', 'Handicap']);
});
