/*
 * Drives the market chooser from a host component whose signals stand for the list's inputs and
 * whose arrays record what the chooser emits. Markets go in through the still engine, and the
 * sheet's outlet stands beside the chooser so that the option buttons can be found in the same
 * fixture. The tests compare the title and the recorded ids, which shows both what is drawn and
 * that an unchanged column is not emitted twice.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MobileBottomModalComponent } from '@mobile-app/frame/mobile-bottom-modal.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { market, match } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';
import { provideUser } from '@testing/test-user';
import { MarketChooserComponent } from './market-chooser.component';

@Component({
  imports: [MarketChooserComponent, MobileBottomModalComponent],
  template: `
    <market-chooser
      [matches]="matches()"
      [columnIndex]="columnIndex()"
      [(setPrimaryColum)]="given"
      (primaryColumn)="chosen.push($event)"
      (maxMarketsLength)="lengths.push($event)"
    />
    <mobile-bottom-modal />
  `,
})
class ListComponent {
  readonly matches = signal<readonly MatchApi2[]>([match('m:1'), match('m:2')]);
  readonly columnIndex = signal(0);
  /**
   * Bound both ways: it passes in a kept choice and receives the one made in the sheet.
   */
  readonly given = signal<number | undefined>(undefined);
  readonly chosen: number[] = [];
  readonly lengths: number[] = [];
}

describe('MarketChooserComponent', () => {
  let engine: StillEngine;
  let fixture: ComponentFixture<ListComponent>;
  let list: ListComponent;

  beforeEach(() => {
    // The sheet calls show() from a timeout, and no test advances the clock, so the options are
    // read as soon as they are drawn.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideRouter([]), provideStillEngine(), provideUser()],
    });
    engine = TestBed.inject(StillEngine);
    // The positions are 3, 1 and 2.
    const columns = [3, 1, 2].map(
      (position) => new PrimaryColumn(20 + position, [], 1, `Mercado ${position}`, false, position),
    );
    engine.setColumns(...columns);
    fixture = TestBed.createComponent(ListComponent);
    list = fixture.componentInstance;
  });

  afterEach(() => vi.useRealTimers());

  // Changes are detected once, after the last market, so the chosen ids record the resulting
  // column and none of the steps between.
  function addMarkets(matchId: string, ...columnsIds: number[]): void {
    for (const id of columnsIds) {
      engine.setMarket(market(`${matchId}-${id}`, matchId, [1.5, 2.5], { primary_column: id }));
    }
    fixture.detectChanges();
  }

  const buttons = (selector: string): HTMLButtonElement[] => [...fixture.nativeElement.querySelectorAll(selector)];
  const title = () => buttons('.markets-select__title')[0]!;
  // Empty again once the sheet is gone, which is how the tests tell that it has closed or has not
  // opened.
  const options = () => buttons('.btn--bg-primary').map(({ textContent }) => textContent.trim());

  function choose(name: string): void {
    title().click();
    fixture.detectChanges();
    buttons('.btn--bg-primary')
      .find(({ textContent }) => textContent.trim() === name)
      ?.click();
    fixture.detectChanges();
  }

  it('offers the columns in which the matches have markets, and begins with that of its index', () => {
    list.columnIndex.set(1);
    addMarkets('m:1', 23, 21);
    addMarkets('m:2', 22);
    // This match is not in the list, so its market must not raise the count of three.
    addMarkets('m:other', 24);
    expect([title().textContent.trim(), list.chosen.at(-1), list.lengths.at(-1)]).toEqual(['Mercado 2', 22, 3]);
    title().click();
    fixture.detectChanges();
    expect(options()).toEqual(['Mercado 1', 'Mercado 2', 'Mercado 3']);
    // Sorted by position the offer is 21, 22, 23: index 1 gives 22, while index 7 lies beyond the
    // end and falls back to the first, 21.
    list.columnIndex.set(7);
    fixture.detectChanges();
    expect(list.chosen.at(-1)).toBe(21);
  });

  it('opens nothing when there is no choice', () => {
    addMarkets('m:1', 21);
    expect(title().classList).toContain('has-one-option');
    expect(buttons('.sb-icon-chevron-down')).toEqual([]);
    title().click();
    // A disabled button passes no click on, so the host is clicked too, to reach the guard in
    // showMarketModal.
    fixture.nativeElement.querySelector('market-chooser').click();
    fixture.detectChanges();
    expect(options()).toEqual([]);
  });

  it('keeps the user’s choice while it is offered, and follows the first choice until there is one', () => {
    addMarkets('m:1', 22, 23);
    choose('Mercado 3');
    expect([list.chosen, options()]).toEqual([[22, 23], []]);
    list.matches.update((matches) => [...matches, match('m:3')]);
    addMarkets('m:3', 22, 23);
    expect([list.chosen, title().textContent.trim()]).toEqual([[22, 23], 'Mercado 3']);
    // Column 21 now comes first and becomes the default, but the chosen 23 is still offered and
    // wins, so nothing new is emitted.
    addMarkets('m:3', 21);
    expect([list.chosen, title().textContent.trim()]).toEqual([[22, 23], 'Mercado 3']);
  });

  it('comes back to what it showed when its first column was away for a moment', () => {
    addMarkets('m:1', 21);
    addMarkets('m:2', 22);
    addMarkets('m:3', 23);
    /** A match for each column that is offered. */
    const offer = (...ids: string[]) => {
      list.matches.set(ids.map((id) => match(id)));
      fixture.detectChanges();
      return title().textContent.trim();
    };
    // Without m:1 column 21 is gone and the default moves to 22; this fallback is not stored as a
    // choice, so 21 can return.
    expect([offer('m:1', 'm:2', 'm:3'), offer('m:2', 'm:3')]).toEqual(['Mercado 1', 'Mercado 2']);
    expect(offer('m:1', 'm:2', 'm:3')).toBe('Mercado 1');
    choose('Mercado 3');
    // The choice of 23 outlasts an offer of 22 alone, because the fallback leaves the model as it
    // is.
    expect([offer('m:2', 'm:3'), offer('m:2'), offer('m:1', 'm:2', 'm:3')]).toEqual([
      'Mercado 3',
      'Mercado 2',
      'Mercado 3',
    ]);
  });

  it('goes on showing an offered market when the chosen one has left while the sheet was open', () => {
    addMarkets('m:1', 21);
    addMarkets('m:2', 22);
    title().click();
    fixture.detectChanges();
    list.matches.set([match('m:1')]);
    fixture.detectChanges();
    // The sheet still holds the offer from when it was opened, so its second button is 22 although
    // the list now offers only 21.
    buttons('.btn--bg-primary')[1]!.click();
    fixture.detectChanges();
    expect([list.chosen, title().textContent.trim()]).toEqual([[21], 'Mercado 1']);
    // The late choice of 22 was kept in the model and takes effect as soon as m:2 brings its
    // column back.
    list.matches.set([match('m:1'), match('m:2')]);
    fixture.detectChanges();
    expect([list.chosen, title().textContent.trim()]).toEqual([[21, 22], 'Mercado 2']);
  });

  it('takes the column that the list kept, or its first choice where it has none like it', () => {
    // Given before there is any offer, 23 is the first id emitted; the default 21 does not appear
    // in between.
    list.given.set(23);
    fixture.detectChanges();
    addMarkets('m:1', 21, 23);
    expect(list.chosen).toEqual([23]);
    // No column has the id 29, so the default 21 is shown and emitted.
    list.given.set(29);
    fixture.detectChanges();
    expect(list.chosen).toEqual([23, 21]);
  });
});
