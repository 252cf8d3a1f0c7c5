/*
 * Draws a real MatchItemComponent with its child components and checks the text, labels and marks
 * that come out. Two things are driven by hand: the subject latest plays the live feed of the
 * match, and scroll plays the news that the row has come near the screen or left it. A test may
 * feed latest before draw, to set what the row first hears, or afterwards through tell, to change
 * it. The input matchData stays the same full match unless a test passes another, so differences
 * from it must have come through the feed.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { NearScreen } from '@modules/shared/helpers/near-screen';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Stats } from '@modules/shared/models/stats';
import { provideRouterState } from '@store/router-state.providers';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject } from 'rxjs';
import { MatchItemComponent } from './match-item.component';

const OPEN = { isVisible: true, isSuspended: false };
const RESULT = 21;
const WINNER = 22;
const TOTAL = 23;
const types = [
  new PrimaryMarketType({ id: RESULT, columns: ['1', 'X', '2'], hasLine: false }),
  new PrimaryMarketType({ id: WINNER, columns: ['1', '', '2'], hasLine: false }),
  new PrimaryMarketType({ id: TOTAL, columns: ['', 'Mais', 'Menos'], hasLine: true }),
];

/**
 * Selection ids are derived from the column, such as 210, 211 and 212 for column 21, so two
 * markets of one column with equally many odds have the same ids. Fields given last override the
 * defaults.
 */
function market(primaryColumn: number, odds: readonly number[], fields: Partial<Market> = {}): Market {
  const selections = odds.map(
    (decimal, index) =>
      new Selection({
        id: primaryColumn * 10 + index,
        isSuspended: false,
        name: `Escolha ${index}`,
        order: index,
        rate: new Rate({ decimal }),
      }),
  );
  return new Market({ ...OPEN, id: primaryColumn, primaryColumn, selections, ...fields });
}

describe('a match in a first-generation list', () => {
  let fixture: ComponentFixture<MatchItemComponent>;
  let latest: BehaviorSubject<Match>;
  let scroll: (isIntersecting: boolean) => void;
  const groups = ['Tênis', 'Brasil', 'Copa do Sul'].map((name, index) => new SportsGroup({ id: index + 5, name }));
  groups[0]!.label = 'tennis';
  const match = new Match({
    ...OPEN,
    id: 7001,
    date: '2026-05-01T18:00:00Z',
    isLive: true,
    participants: { home: 'Avaí', away: 'Vitória' },
    sportsGroups: groups,
    primaryMarkets: [market(RESULT, [2, 3, 4]), market(WINNER, [1.5, 2.5]), market(TOTAL, [1.9, 1.8], { line: 2.5 })],
  });

  beforeEach(() => {
    // Keeps the callback that the row registers, so that a test decides when the row is near.
    // Change detection runs right after each call.
    const watch: NearScreen['watch'] = (_, tell) => {
      scroll = (isIntersecting) => {
        tell({ isIntersecting } as IntersectionObserverEntry);
        fixture.detectChanges();
      };
      return () => undefined;
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideRouterState(),
        provideUser(new TestUser().become({ country_ip: 'BR' })),
        { provide: NearScreen, useValue: { watch } },
        {
          provide: PrimaryMarketTypesService,
          useValue: { types: () => new Map(types.map((type) => [type.id, type])) },
        },
      ],
    });
    // A BehaviorSubject repeats its latest value to each new subscriber, which is how a row that
    // comes back learns what it missed.
    latest = new BehaviorSubject(match);
    vi.spyOn(TestBed.inject(MatchesService), 'getMatchSubject').mockReturnValue(latest);
  });

  // Ends with the row near the screen, since it has no odds before that. A test that needs it far
  // away calls scroll(false) afterwards.
  function draw(inputs: Partial<Record<keyof MatchItemComponent, unknown>> = {}): void {
    fixture = TestBed.createComponent(MatchItemComponent);
    const all = { matchData: match, marketsIds: [RESULT], live: true, ...inputs };
    Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    scroll(true);
  }

  function tell(news: Partial<Match>): void {
    // Builds on the last record told, so earlier news stays unless it is overridden.
    latest.next(new Match({ ...latest.value, ...news }));
    fixture.detectChanges();
  }

  const elements = (selector: string) => [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)];
  const texts = (selector: string) =>
    elements(selector).map(({ textContent }) => textContent!.replace(/\s+/g, ' ').trim());

  it.each([
    [RESULT, ['2', '3', '4']],
    [WINNER, ['1.5', 'vs', '2.5']],
    [TOTAL, ['2.5', '1.9', '1.8']],
    [99, ['aposte agora']],
  ])('shows the odds of the column %i: %j', (column, expected) => {
    // Just the first column counts. For 99 the match has no market, and the row shows the
    // invitation rather than falling back to the second column.
    draw({ marketsIds: [column, RESULT] });
    expect(texts('.odds')).toEqual(expected);
  });

  // The missing outcome leaves a dash at its own place. Without the draw, the two odds left stand
  // at the outer places, so 'vs' goes between them; without the home win the first place is empty,
  // and no divider appears.
  it.each([
    ['the home win', RESULT, [2, 3], ['-', 'Empate, Avaí - Vitória: 1.5', 'Vitória: 2.5']],
    ['the draw', RESULT, [1, 3], ['Avaí: 1.5', 'vs', 'Vitória: 2.5']],
    ['the first side of a line', TOTAL, [2], ['2.5', '-', 'Menos 2.5, Avaí - Vitória: 1.5']],
  ])('keeps odds under their own captions when the market lacks %s', (_name, column, orders, expected) => {
    const whole = market(column, [1.5, 2.5].slice(0, orders.length), { line: column === TOTAL ? 2.5 : undefined });
    // The helper numbers the orders from 0; these replace them, so that for example 2 and 3 stand
    // for the draw and the away win.
    const selections = whole.selections.map((selection, index) => ({ ...selection, order: orders[index]! }));
    latest.next(new Match({ ...match, primaryMarkets: [new Market({ ...whole, selections })] }));
    draw({ marketsIds: [column] });
    expect(elements('.odds').map((odds) => odds.getAttribute('aria-label') ?? odds.textContent!.trim())).toEqual(
      expected,
    );
  });

  it('hands to the betslip the line and the odds that stand on the pressed button', () => {
    const { addSelection } = TestBed.inject(BetslipService);
    // The mocked next records the selection without passing it on to the real betslip.
    const handed = vi.spyOn(addSelection, 'next').mockReturnValue();
    draw({ marketsIds: [TOTAL] });
    tell({ primaryMarkets: [market(TOTAL, [2.2, 1.6], { line: 3.5 })] });
    expect(texts('.odds')).toEqual(['3.5', '2.2', '1.6']);
    expect(elements('.odds').map((odds) => odds.getAttribute('aria-label'))).toEqual([
      null,
      'Mais 3.5, Avaí - Vitória: 2.2',
      'Menos 3.5, Avaí - Vitória: 1.6',
    ]);

    // Index 0 is the line and 1 is 'Mais', so this presses 'Menos' at 1.6.
    (elements('.odds')[2] as HTMLElement).click();
    expect(handed.mock.lastCall![0]).toMatchObject({ selection: { rate: { decimal: 1.6 } }, market: { line: 3.5 } });
  });

  it('follows clock, score and odds only near the screen', async () => {
    draw();
    const stats = (home: number) => new Stats({ score: { home, away: 0 }, periodOrderNumeral: 2 });
    tell({ stats: stats(1) });
    expect([texts('.indicator-live'), texts('.single-game-score__value')]).toEqual([['2 set'], ['1', '0']]);
    scroll(false);
    expect(elements('.odds')).toEqual([]);
    // The row ends its own subscription at once; waiting allows for others that let go later. The
    // subject counts as observed until the last one has left.
    await vi.waitFor(() => expect(latest.observed).toBe(false));
    // Nobody listens at this moment. The score 2 appears below because the row subscribes again
    // when it comes near and is given the latest record.
    latest.next(new Match({ ...match, stats: stats(2) }));
    scroll(true);
    expect([texts('.single-game-score__value'), elements('.odds').length]).toEqual([['2', '0'], 3]);
  });

  it('shows the score of now when a leap brings it into sight, before it hears that it is near', () => {
    let onLayout: ResizeObserverCallback | undefined;
    const observer = { observe: vi.fn(), unobserve: vi.fn() } as unknown as ResizeObserver;
    // An ordinary function, as an arrow function can't be called with new; the object it returns
    // takes the place of the new instance. It is set before draw, so that the row can't get hold
    // of another observer first.
    vi.stubGlobal('ResizeObserver', function (callback: ResizeObserverCallback) {
      onLayout = callback;
      return observer;
    });
    draw();
    scroll(false);
    const row: HTMLElement = fixture.nativeElement;
    // Tells the row that the browser has stopped drawing it.
    row.dispatchEvent(Object.assign(new Event('contentvisibilityautostatechange'), { skipped: true }));
    latest.next(new Match({ ...match, stats: new Stats({ score: { home: 2, away: 1 } }) }));
    const [target] = vi.mocked(observer.observe).mock.lastCall!;
    // Reports a layout of the element observed last. The row then follows the match and draws
    // itself, with no change detection called by the test.
    onLayout?.([{ target } as ResizeObserverEntry], observer);
    // The score is up to date but there are no odds, because isNear is still false: being drawn
    // again renews the subscription and nothing more.
    expect([texts('.single-game-score__value'), elements('.odds')]).toEqual([['2', '1'], []]);
    vi.unstubAllGlobals();
  });

  // The first case has both a stream for the user's country, BR, and a drawing, and 'tv' wins.
  // With PT instead the stream doesn't count and the drawing is left. A live row looks at
  // livescoreproId, another at scoreframeId, so the third case has no mark despite its '9'.
  it.each([
    ['tv', true, { tvStreamExist: true, tvStreamCountries: ['BR'], livescoreproId: '9' }],
    ['vizu', true, { tvStreamExist: true, tvStreamCountries: ['PT'], livescoreproId: '9' }],
    [undefined, false, { livescoreproId: '9', scoreframeId: null }],
    ['vizu', false, { scoreframeId: '9' }],
  ])('has the mark %s (live: %s) for %j', (expected, live, fields) => {
    latest.next(new Match({ ...match, ...fields }));
    draw({ live });
    expect(elements('.single-game-bar zvk-icon').map((icon) => icon.getAttribute('name'))).toEqual(
      expected ? [expected] : [],
    );
  });
});
