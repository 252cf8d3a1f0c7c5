/*
 * Renders the widget for one match and reads back the attributes that the provider's element
 * receives. `show` sets all inputs and can be called again to change the league or the sport of
 * the same widget. `press` plays the provider's event and returns the ids that are in the betslip
 * afterwards.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { BetBoosterWidgetComponent } from './bet-booster-widget.component';

const OPEN = { isSuspended: false, isVisible: true };

describe('BetBoosterWidgetComponent', () => {
  let fixture: ComponentFixture<BetBoosterWidgetComponent>;
  const user = new TestUser();
  const findWidget = () => (fixture.nativeElement as HTMLElement).querySelector('betbooster-widget');
  const read = (...names: readonly string[]) => names.map((name) => findWidget()?.getAttribute(name));

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideSettings({}), provideUser(user), provideEdition({ environment: { api2Enabled: false } })],
    });
    fixture = TestBed.createComponent(BetBoosterWidgetComponent);
    show(1, 'football');
  });
  // The script is appended to the body, outside the fixture. One left behind would keep the next
  // test's widget from loading its own.
  afterEach(() => document.getElementById('bet-booster-script')?.remove());

  function show(league: number, sport: string): void {
    const selection = new Selection({
      id: 12,
      isSuspended: false,
      name: 'Avaí',
      order: 0,
      rate: new Rate({ decimal: 2, fractional: '1/1' }),
    });
    const market = new Market({ ...OPEN, id: 11, name: 'Resultado', selections: [selection] });
    // The league has to be the third group, since the widget reads `sportsGroups[2]`.
    const match = new Match({
      ...OPEN,
      id: 10,
      date: '2026-05-02T22:00:00-03:00',
      participants: { home: 'Avaí', away: 'Vitória' },
      sportsGroups: [1, 2, league].map((id) => new SportsGroup({ id, name: `Grupo ${id}` })),
    });
    const inputs = { match, markets: [market], homePlayerEn: 'Avaí', awayPlayerEn: 'Vitória', disciplineNameEn: sport };
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  }

  it('tells the provider of the match and of the visitor, with the sides as it knows them', () => {
    // 22:00 at -03:00 is 01:00 UTC on the next day. The user id is undefined without a login, and
    // Angular leaves such an attribute out, which reads as null.
    expect(read('home', 'originaway', 'date', 'lang', 'userid')).toEqual([
      'Avaí',
      'Vitória',
      '03/05/2026 01:00',
      'pt-BR',
      null,
    ]);
    show(507, 'football');
    // In league 507 the provider names the guests first, so both pairs of attributes are turned
    // round.
    expect(read('home', 'away', 'originhome', 'originaway')).toEqual(['Vitória', 'Avaí', 'Vitória', 'Avaí']);
    show(507, 'volleyball');
    expect(findWidget()).toBeNull();
    TestBed.createComponent(BetBoosterWidgetComponent);
    expect(document.querySelectorAll('#bet-booster-script')).toHaveLength(1);
  });

  it('puts what is pressed into the betslip, and takes it out again', () => {
    const bets = TestBed.inject(BetsService);
    const press = (...detail: readonly number[]) => {
      findWidget()!.dispatchEvent(new CustomEvent('doSelectBet', { detail }));
      // Brings the attribute with the active selections up to date before a test reads it.
      fixture.detectChanges();
      return bets.getAllBets().map(({ selection }) => selection.id);
    };
    // Market 99 is not listed, and in the next press market 11 has no selection 99, so neither
    // reaches the betslip.
    expect(press(99, 12)).toEqual([]);
    expect(press(11, 99)).toEqual([]);
    expect(press(11, 12)).toEqual([12]);
    expect(read('activeselections')).toEqual(['12']);
    // The widget sends the same selection once more; taking out one that is already picked is the
    // betslip's part.
    expect(press(11, 12)).toEqual([]);
  });
});
