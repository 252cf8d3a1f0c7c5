/*
 * Draws single rows against an engine that the test moves by hand, and checks the text, icons,
 * classes and links that result. A test calls draw, changes the engine's match, statistics or
 * markets, runs change detection and reads the page through the helpers. The helpers read the
 * shared fixture, so they speak of the row drawn last.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { market, match, matchJson, statistics } from '@testing/offer-records';
import { provideStillEngine, StillEngine } from '@testing/still-engine';
import { provideUser } from '@testing/test-user';
import { of } from 'rxjs';
import { MatchRowComponent } from './match-row.component';

/**
 * Sport, region and league, chained by parent_id. Their ids return in the expected link as
 * 1/20/300, and the region's label as a CSS class.
 */
const groups = [
  { sports_group_id: 1, parent_id: null, name: 'Tênis', label: 'tennis' },
  { sports_group_id: 20, parent_id: 1, name: 'Brasil', label: 'brazil' },
  { sports_group_id: 300, parent_id: 20, name: 'Copa do Sul' },
];
const coming = { is_live: false, is_pre: true };

describe('MatchRowComponent', () => {
  let engine: StillEngine;
  let fixture: ComponentFixture<MatchRowComponent>;

  beforeEach(() => {
    // A fixed noon lets start times half an hour before and after it fall reliably on either side
    // of now.
    vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideStillEngine(),
        provideUser(),
        { provide: RateService, useValue: { type: of('decimal') } },
        { provide: BetslipSelectionsApi2Service, useValue: { getActiveSelections: () => of([]) } },
      ],
    });
    engine = TestBed.inject(StillEngine);
  });

  afterEach(() => vi.useRealTimers());

  // The engine gets the record before the row exists, and the inputs are set before the first
  // change detection, because match is required and ngOnInit reads it.
  function draw(changes: Parameters<typeof matchJson>[1] = {}, inputs: object = {}): HTMLElement {
    const record = match('m:7', { sports_groups: groups, ...changes });
    engine.setMatch(record);
    fixture = TestBed.createComponent(MatchRowComponent);
    Object.entries({ match: record, ...inputs }).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    return fixture.nativeElement;
  }

  // Gives undefined when the element is missing and '' when it is there but empty; the tests rely
  // on the difference.
  const text = (selector: string) =>
    fixture.nativeElement.querySelector(selector)?.textContent.trim().replace(/\s+/g, ' ');
  const icons = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('zvk-icon')].map((icon) => icon.getAttribute('name'));

  it.each([
    ['the minute', { current_minute: 37, current_period: 1 }, '37`', undefined],
    ['the period and what is left of it', { current_period: 3, remaining_time: '00:12:34' }, '2 set', '12:34'],
    ['nothing yet', {}, 'LIVE', undefined],
  ])('shows of a live match %s', (_, stats, clock, remaining) => {
    draw();
    expect([text('.indicator-live'), text('.single-game-score')]).toEqual(['LIVE', '']);
    engine.setStats(statistics('m:7', { event_type: 'period', total_score: { home: 2, away: 1 }, ...stats }));
    fixture.detectChanges();
    // The score reads '21' because Angular drops the blank text between the two spans: 2 for home,
    // 1 for away.
    expect([text('.indicator-live'), text('.indicator-live__remaining-time'), text('.single-game-score')]).toEqual([
      clock,
      remaining,
      '21',
    ]);
  });

  it('shows when and where a coming match is played', () => {
    // Built from local parts, with months counted from 0, so 4 is May.
    const start = new Date(2026, 4, 2, 16, 30);
    draw({ state: coming, date: start.toISOString() }, { showLeague: true });
    expect(text('.single-game-bar')).toBe('16:30 02.05 Brasil - Copa do Sul');
    expect(fixture.nativeElement.querySelector('.game-info-data.brazil')).not.toBeNull();
    expect(fixture.nativeElement.querySelector('.indicator-live, .single-game-score')).toBeNull();
  });

  it('tells by icons how a match can be watched, and whether bets can still be built', () => {
    const withIcons = {
      integrations: { livescorepro_id: '1', abios_enabled: true, bg_betbuilder: true },
      streams: { enabled: true, countries: [], stream_provider: 'youtube' },
    };
    // Starts 30 minutes after the fixed now, so bet-builder is among the icons; the second drawing
    // starts 30 minutes before it and loses that icon alone.
    draw({ ...withIcons, date: '2026-05-01T12:30:00Z' });
    expect(icons()).toEqual(['vizu', 'twitch', 'tv', 'bet-builder']);
    draw({ ...withIcons, date: '2026-05-01T11:30:00Z' });
    expect(icons()).toEqual(['vizu', 'twitch', 'tv']);
  });

  it('leads to the match, or where the list wants', () => {
    // decodeURI makes spaces readable but leaves %2F as it is, which shows that the slash in the
    // name 50/50 doesn't split the path.
    const link = () => decodeURI(fixture.nativeElement.querySelector('.single-game-participants').getAttribute('href'));
    draw({ state: coming, home: ['50/50'], away: [] }, { queryParams: { fromEsport: true } });
    expect(link()).toBe('/br/pre-jogos/tenis/brasil/copa do sul/50%2F50/--/1/20/300/m:7?fromEsport=true');
    expect(fixture.nativeElement.querySelectorAll('.single-game-participants__entry')).toHaveLength(1);
    // The custom link replaces the path, while the query parameters are still added.
    draw({}, { customLink: '/br/e-sport', queryParams: { fromEsport: true } });
    expect(link()).toBe('/br/e-sport?fromEsport=true');
  });

  it('follows the state of its match, and shows the first market in a list of the top ten', () => {
    // No column is chosen here, so the odds appear through isTop10Group.
    const winner = market('winner', 'm:7', [1.4, 2.6], { position: 1, primary_column: 22 });
    const inputs = { primaryMarkets: [winner], settings: { isTop10Group: true } };
    const row = draw({}, inputs);
    expect(text('odds-buttons')).toBe('1.4 2.6');
    // The input keeps its old record; the change reaches the row through the engine alone.
    engine.setMatch(match('m:7', { state: { status: 'suspended' } }));
    fixture.detectChanges();
    expect(row.querySelector('.single-game')?.classList).toContain('is-suspended');
    expect(row.querySelectorAll('.odds:disabled')).toHaveLength(2);
    engine.setMatch(match('m:7', { state: { status: 'closed' } }));
    fixture.detectChanges();
    expect(row.querySelector('.single-game')?.classList).toContain('is-hidden');
  });

  it('rests while the browser doesn’t draw it, and is up to date before it is drawn again', () => {
    let onLayout: ResizeObserverCallback | undefined;
    const observer = { observe: vi.fn(), unobserve: vi.fn() } as unknown as ResizeObserver;
    // A plain function, as an arrow function can't be called with new; the object it returns
    // becomes the result of new. The callback is kept so that the test can play the layout step
    // itself.
    vi.stubGlobal('ResizeObserver', function (callback: ResizeObserverCallback) {
      onLayout = callback;
      return observer;
    });
    const winner = market('winner', 'm:7', [1.4, 2.6], { position: 1, primary_column: 22 });
    const row = draw({}, { primaryMarkets: [winner], settings: { isTop10Group: true } });
    // A plain Event has no skipped property, so it is added by hand to imitate the browser's
    // notice that the row is no longer drawn.
    row.dispatchEvent(Object.assign(new Event('contentvisibilityautostatechange'), { skipped: true }));
    engine.setMarket(market('winner', 'm:7', [1.5, 2.4], { position: 1, primary_column: 22 }));
    // Even an explicit change detection must leave the old odds, 1.4 and 2.6, in place.
    fixture.detectChanges();
    expect(text('odds-buttons')).toBe('1.4 2.6');
    const [target] = vi.mocked(observer.observe).mock.lastCall!;
    // No detectChanges follows: the row has to bring itself up to date within this callback.
    onLayout?.([{ target } as ResizeObserverEntry], observer);
    expect(text('odds-buttons')).toBe('1.5 2.4');
    vi.unstubAllGlobals();
  });
});
