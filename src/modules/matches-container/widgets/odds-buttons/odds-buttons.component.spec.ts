/*
 * Draws the component with hand-made offer records and checks what a visitor would see, hear or
 * press. Each test calls `draw`, changes inputs, the engine or one of the subjects, and then reads
 * the parts through `odds` or `shown`. Both readers first move the fake clock and run change
 * detection, so an earlier change shows up in the next read. The subjects live outside the tests
 * and stand in for the betslip, the odds format and the market descriptions.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { market, marketJson, match, statistics } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';
import { provideUser } from '@testing/test-user';
import { BehaviorSubject, of } from 'rxjs';
import { MarketsDescRequester } from '../../engine/markets-desc-requester.service';
import { OddsButtonsType } from '../../engine/odds-buttons-type.enum';
import { OddsButtonsSettings } from './odds-buttons-settings';
import { OddsButtonsComponent } from './odds-buttons.component';

/**
 * Three captions without a line: `placeSelections` matches orders 1, 2 and 3 to them by position.
 */
const RESULT = new PrimaryColumn(21, ['1', 'X', '2'], 1, 'Resultado final', false, 1);
/**
 * The empty middle caption is where "vs" is shown. It takes no selection, so this column holds two
 * odds.
 */
const WINNER = new PrimaryColumn(22, ['1', '', '2'], 1, 'Vencedor', false, 2);
/**
 * With a line the first caption belongs to the line. `placeSelections` cuts it off, which makes
 * "Mais" order 1 and "Menos" order 2.
 */
const GOALS = new PrimaryColumn(23, ['', 'Mais', 'Menos'], 1, 'Total de gols', true, 3);

const play = match('m:7');
const suspended = { state: { status: 'suspended' } };
/**
 * `changes` is spread last and so wins over the position given here.
 */
const result = (odds: readonly number[], changes = {}) => market('result', 'm:7', odds, { position: 2, ...changes });
/**
 * Position 1 makes this the first market although `draw` lists it second, so `selectFirstMarket`
 * has to go by position and not by the sequence of the list.
 */
const winner = market('winner', 'm:7', [1.4, 2.6], { position: 1, primary_column: 22 });
const goals = market('goals', 'm:7', [1.7, 2.1], { position: 3, primary_column: 23, line: 2.5 });

describe('OddsButtonsComponent', () => {
  const activeSelections$ = new BehaviorSubject<readonly string[]>([]);
  const toggleSelectionFromApi2 = vi.fn();
  // The component reads this subject and the descriptions with `requireSync`, so both must hold a
  // value when it is created. A plain `Subject` would make the creation throw.
  const type = new BehaviorSubject('decimal');
  const marketsDescById$ = new BehaviorSubject<ReadonlyMap<string, object>>(new Map());
  let engine: StillEngine;
  let fixture: ComponentFixture<OddsButtonsComponent>;

  beforeEach(() => {
    // Has to come before the component exists, or its timers would run on the real clock and
    // `odds` could not move them on.
    vi.useFakeTimers();
    activeSelections$.next([]);
    type.next('decimal');
    toggleSelectionFromApi2.mockClear();
    // `getSelectionName` answers "Casa" for any selection. That is why the expected texts with
    // names read "Casa1.5", "Casa3" and so on.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideStillEngine(),
        provideUser(),
        { provide: RateService, useValue: { type } },
        { provide: MarketsDescRequester, useValue: { marketsDescById$, getSelectionName: () => of('Casa') } },
        {
          provide: BetslipSelectionsApi2Service,
          useValue: { getActiveSelections: () => activeSelections$, toggleSelectionFromApi2 },
        },
      ],
    });
    engine = TestBed.inject(StillEngine);
    engine.setColumns(RESULT, WINNER, GOALS);
  });

  afterEach(() => vi.useRealTimers());

  // Given inputs replace the defaults of the same name. A second call in one test makes a new
  // component with no memory of earlier odds, while the engine keeps its records; the helpers then
  // read the new one.
  function draw(inputs: object = {}): void {
    fixture = TestBed.createComponent(OddsButtonsComponent);
    set({
      settings: { isOnlyRate: true },
      match: play,
      matchSocket: play,
      primaryMarkets: [result([1.5, 3, 4.2]), winner, goals],
      primaryColumnConfig: RESULT,
      ...inputs,
    });
  }

  // `setInput` also marks the OnPush component for checking. A plain assignment to the property
  // could leave the old view standing.
  function set(inputs: object): void {
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  }

  // The list holds more than buttons: the line, "vs", captions and the link to the match are in it
  // too, in document order. Under `GOALS` index 0 is therefore the line and the first odds are at
  // index 1.
  function odds(): HTMLButtonElement[] {
    vi.advanceTimersByTime(10);
    fixture.detectChanges();
    return [...fixture.nativeElement.querySelectorAll('.odds, .selection-name')];
  }

  /** The text of each part with its marks. */
  function shown(): string[] {
    // A mark is a class that begins with "is-", except those for the line and transparency,
    // followed by "disabled" for the button's own property. A hidden place without text gives "
    // is-hidden", with the space of the join in front. The line is no button, so it can show
    // "is-disabled" but not "disabled".
    return odds().map((part) =>
      [
        part.textContent.trim().replace(/\s+/g, ' '),
        ...[...part.classList].filter((name) => /^is-(?!line|transparent)/.test(name)),
        ...(part.disabled ? ['disabled'] : []),
      ].join(' '),
    );
  }

  // In the row for the first market the input is `RESULT`, yet "vs" is expected: the layout
  // follows the column of the market shown, 22, and not the chosen one.
  it.each<[string, PrimaryColumn, OddsButtonsSettings, string[]]>([
    ['the market of the column', RESULT, { isOnlyRate: true }, ['1.5', '3', '4.2']],
    ['two odds apart', WINNER, { isOnlyRate: true }, ['1.4', 'vs', '2.6']],
    ['two odds alone', WINNER, { isOnlyRate: true, hideVersusColumn: true }, ['1.4', '2.6']],
    ['a line', GOALS, { isOnlyRate: true }, ['2.5', '1.7', '2.1']],
    [
      'captions beside a line',
      GOALS,
      { isOnlyRate: true, isPrimaryColumnConfigInside: true },
      ['2.5', 'Mais', '1.7', 'Menos', '2.1'],
    ],
    ['the first market', RESULT, { isOnlyRate: true, selectFirstMarket: true }, ['1.4', 'vs', '2.6']],
    ['names', RESULT, { isSelectionNameInside: true }, ['Casa1.5', 'Casa3', 'Casa4.2']],
  ])('shows %s', (_, primaryColumnConfig, settings, expected) => {
    draw({ primaryColumnConfig, settings });
    expect(shown()).toEqual(expected);
  });

  it('shows a given market, also while its column is unknown', () => {
    // The market has no column, so `places` returns its selections as they are. Under the three
    // captions of `RESULT` two odds would leave a third, empty place.
    draw({
      settings: { type: OddsButtonsType.market, isOnlyRate: true },
      market: market('other', 'm:7', [1.1, 7], { primary_column: null }),
    });
    expect(shown()).toEqual(['1.1', '7']);
  });

  it('leads nowhere while its odds are on their way', () => {
    // The link is drawn but stays hidden, even after five seconds, because nobody knows yet
    // whether the market is missing.
    engine.areMarketsKnown$.next(false);
    draw({ primaryColumnConfig: null });
    shown();
    vi.advanceTimersByTime(5000);
    expect(shown()).toEqual(['verificar as odds is-hidden']);
    // The column alone brings the odds. The engine still reports the markets as unknown.
    set({ primaryColumnConfig: RESULT });
    expect(shown()).toEqual(['1.5', '3', '4.2']);
  });

  // Null stands for "vs" and for the line, which carry no label. The labels need `isOnlyRate`,
  // which `draw` sets by default; otherwise `labelOf` returns null.
  it.each([
    [RESULT, ['Casa m:7: 1.5', 'Empate, Casa m:7 - Fora m:7: 3', 'Fora m:7: 4.2']],
    [WINNER, ['Casa m:7: 1.4', null, 'Fora m:7: 2.6']],
    [GOALS, [null, 'Mais 2.5, Casa m:7 - Fora m:7: 1.7', 'Menos 2.5, Casa m:7 - Fora m:7: 2.1']],
  ])('tells those who hear the page whose odds they are', (primaryColumnConfig, expected) => {
    draw({ primaryColumnConfig });
    expect(odds().map((button) => button.getAttribute('aria-label'))).toEqual(expected);
  });

  it('leads to the match while it has no such market', () => {
    // The first read draws the new state and lets its timers start; the link is expected only
    // after another 250 ms.
    const shownLater = () => {
      shown();
      vi.advanceTimersByTime(250);
      return shown();
    };
    draw();
    engine.setMarket(result([1.5, 3, 4.2], { state: { status: 'closed' } }));
    expect(shownLater()).toEqual(['verificar as odds']);
    // The odds from before the closing are still remembered: 1.6 is compared to 1.5 and marked as
    // risen.
    engine.setMarket(result([1.6, 3, 4.2]));
    expect(shown()).toEqual(['1.6 is-increased', '3', '4.2']);

    draw({ primaryMarkets: [winner] });
    expect(shownLater()).toEqual(['verificar as odds']);
    expect(decodeURI(fixture.nativeElement.querySelector('a').getAttribute('href'))).toBe(
      '/br/ao vivo/única/grupo 1/casa m:7-vs-fora m:7/--/1/m:7',
    );
    // The list's record is older than the latest one.
    set({ primaryMarkets: [winner, result([1.5, 3, 4.2])] });
    // The engine's 1.6 wins over the 1.5 of the list. It has no mark, since it is the first rate
    // that this second component shows.
    expect(shown()).toEqual(['1.6', '3', '4.2']);
  });

  it('marks odds that rise and fall until they have been seen, or the next change of the market', () => {
    draw();
    expect(shown()).toEqual(['1.5', '3', '4.2']);
    engine.setMarket(result([1.6, 2.9, 4.2]));
    expect(shown()).toEqual(['1.6 is-increased', '2.9 is-decreased', '4.2']);
    // Ends the mark of the first selection only: its 1.6 becomes the rate to compare with, while
    // 2.9 is still compared to 3.
    odds()[0]?.dispatchEvent(new Event('animationend'));
    expect(shown()).toEqual(['1.6', '2.9 is-decreased', '4.2']);
    // The second selection stays at 2.9 but loses its mark without an animation event, because a
    // change of one selection renews the comparison for all of them.
    engine.setMarket(result([1.7, 2.9, 4.2]));
    expect(shown()).toEqual(['1.7 is-increased', '2.9', '4.2']);
  });

  it('takes no press on what is suspended and hides what is closed', () => {
    draw({ primaryColumnConfig: GOALS });
    const selections = market('goals', 'm:7', [1.7, 2.1]).selections;
    // A selection without a given state is open, so a call without arguments opens both again.
    const withStates = (...states: string[]) =>
      market('goals', 'm:7', [1.7, 2.1], {
        line: 2.5,
        selections: selections.map(({ id, order, rate }, index) => {
          return { selection_id: id, name: '', order, rate, status: states[index] ?? 'open' };
        }),
      });
    // States of single selections touch their own buttons and leave the line unmarked. A suspended
    // match or market, as below, marks the line and disables both odds.
    engine.setMarket(withStates('suspended', 'closed'));
    expect(shown()).toEqual(['2.5', '1.7 disabled', '2.1 is-hidden']);
    engine.setMarket(withStates());
    set({ matchSocket: match('m:7', suspended) });
    expect(shown()).toEqual(['2.5 is-disabled', '1.7 disabled', '2.1 disabled']);
    set({ matchSocket: play });
    expect(shown()).toEqual(['2.5', '1.7', '2.1']);
    engine.setMarket(market('goals', 'm:7', [1.7, 2.1], { line: 2.5, ...suspended }));
    expect(shown()).toEqual(['2.5 is-disabled', '1.7 disabled', '2.1 disabled']);
  });

  it('takes no press while its names are those of a former line', () => {
    marketsDescById$.next(new Map([['goals', { line: 2.5 }]]));
    draw({ primaryColumnConfig: GOALS, settings: { isSelectionNameInside: true } });
    expect(shown()).toEqual(['2.5', 'Casa1.7', 'Casa2.1']);
    // The market is now at 3.5 while its description still says 2.5, so a press could be meant for
    // the former line.
    engine.setMarket(market('goals', 'm:7', [1.7, 2.1], { line: 3.5 }));
    expect(shown()).toEqual(['3.5', 'Casa1.7 disabled', 'Casa2.1 disabled']);
    // The description alone frees the buttons; no new market record is needed.
    marketsDescById$.next(new Map([['goals', { line: 3.5 }]]));
    expect(shown()).toEqual(['3.5', 'Casa1.7', 'Casa2.1']);
  });

  it('follows the line and the selections of its market', () => {
    draw({ primaryColumnConfig: GOALS });
    engine.setMarket(market('goals', 'm:7', [1.8, 2], { line: 3.5 }));
    // Only the text counts here. The split drops the marks that the changed odds bring along.
    expect(shown().map((text) => text.split(' ')[0])).toEqual(['3.5', '1.8', '2']);
    engine.setMarket(market('goals', 'm:7', [1.8], { line: 3.5 }));
    // One selection of order 1 is left for two captions, so the second place stays, without text.
    expect(shown().map((text) => text.split(' ')[0])).toEqual(['3.5', '1.8', '']);
  });

  // With orders 1 and 3 under three captions, the second place finds nothing and is hidden. Under
  // `WINNER` the orders are ignored and the first two selections are taken. With orders 0 and 0 no
  // caption finds a selection, so 0 of 2 are placed and the plain sequence is kept.
  it.each<[string, PrimaryColumn, readonly number[], readonly string[]]>([
    ['the draw', RESULT, [1, 3], ['1.5', ' is-hidden', '2.5']],
    ['the home win', RESULT, [2, 3], [' is-hidden', '1.5', '2.5']],
    ['the first side of a line', GOALS, [2], ['', ' is-hidden', '1.5']],
    ['nothing beside "vs", whatever the order', WINNER, [1, 3], ['1.5', 'vs', '2.5']],
    ['one, but doesn’t tell which', RESULT, [0, 0], ['1.5', '2.5']],
  ])('keeps each selection under its caption when the market lacks %s', (_, column, orders, expected) => {
    const selections = marketJson('result', 'm:7').selections!.slice(0, orders.length);
    const incomplete = market('result', 'm:7', [], {
      primary_column: column.id,
      selections: selections.map((selection, index) => ({ ...selection, order: orders[index]! })),
    });
    draw({ primaryMarkets: [incomplete], primaryColumnConfig: column });
    expect(shown()).toEqual(expected);
    // `click()` sends a click with detail 0, like one by keyboard, so no pointer press has to come
    // first. The last button must hand over the last selection, even when an empty place stands
    // before it.
    odds().at(-1)!.click();
    expect(toggleSelectionFromApi2.mock.lastCall?.[0].selection).toBe(incomplete.selections.at(-1));
  });

  it('hands a press to the betslip with the odds shown, and marks what the betslip holds', () => {
    draw();
    const latest = result([1.6, 3, 4.2]);
    // The list still says 1.5. The press below must carry 1.6, the rate on the button.
    engine.setMarket(latest);
    engine.setStats(statistics('m:7', { info: 'Neutro' }));
    odds()[0]?.click();
    expect(toggleSelectionFromApi2).toHaveBeenCalledOnce();
    expect(toggleSelectionFromApi2.mock.calls[0]?.[0]).toMatchObject({
      selection: { id: 'result-1' },
      rate: { decimal: 1.6 },
      market: { id: 'result' },
      match: play,
      matchSocket: play,
      marketSocket: latest,
      matchStats: { info: 'Neutro' },
    });
    // Ids of other markets may be in the list; only "result-2" has a button here.
    activeSelections$.next(['other-1', 'result-2']);
    expect(shown()[1]).toBe('3 is-active');
    // Another market is shown while the selection leaves the betslip.
    set({ primaryColumnConfig: GOALS });
    // These lists arrive while "result-2" has no button. Its mark must still be gone when the
    // market returns.
    activeSelections$.next(['other-1']);
    activeSelections$.next(['other-1', 'other-2']);
    set({ primaryColumnConfig: RESULT });
    expect(shown()[1]).toBe('3');
  });

  // The last row has no field of that name in the rate, so `rateText` falls back to the decimal
  // odds.
  it.each([
    ['fractional', '3/5'],
    ['american', '-167'],
    ['unknown', '1.6'],
  ])('writes odds in the %s form', (format, expected) => {
    type.next(format);
    const rate = { decimal: 1.6, fractional: '3/5', american: '-167' };
    const selections = [{ selection_id: '1', name: '', order: 1, status: 'open', rate }];
    draw({ primaryMarkets: [result([], { selections })] });
    expect(shown()[0]).toBe(expected);
  });
});
