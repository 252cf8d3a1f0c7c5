/*
 * Runs the analytics service with the real router, betslip and placement services, and checks what
 * leaves it: calls of `gtag`, records in `window.dataLayer` and calls of the phone bridge. The
 * user and the push notices are played through subjects at the top, while the editors' events are
 * one fixed list. Each test calls `start` before it acts, because that attaches the service's
 * listeners.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type { Config } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { NewBetSource } from '@modules/betslip/enums/new-bet-source.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { PushNotificationsService } from '@modules/core/push/push-notifications.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import type { PhoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { provideRouterState } from '@store/router-state.providers';
import { provideUser, TestUser } from '@testing/test-user';
import { BehaviorSubject, of, Subject, throwError } from 'rxjs';
import { AnalyticsService } from './analytics.service';

/**
 * Undefined is neither signed in nor signed out, which is how each test begins.
 */
const isLoggedIn = new BehaviorSubject<boolean | undefined>(undefined);
const balance = new BehaviorSubject<number | null>(null);
const getDetails = vi.fn();
const push = { message$: new Subject<PushNotification>(), foregroundMessage$: new Subject<PushNotification>() };
const gtag = vi.fn();
const phone = { setEnabled: vi.fn(), logEvent: vi.fn(), setScreen: vi.fn() };

beforeEach(() => {
  isLoggedIn.next(undefined);
  balance.next(null);
  // The mocks are shared by the whole file, so recorded calls and prepared answers both have to
  // go.
  vi.resetAllMocks();
  vi.stubGlobal('gtag', gtag);
  // Not a stubbed global, so `unstubAllGlobals` would leave it, and records of one test would be
  // counted in the next.
  delete window.dataLayer;
});
afterEach(() => vi.unstubAllGlobals());

/**
 * Builds the service for one edition of the app. The wildcard routes let any address resolve
 * without a component, and only those under `br/ao vivo` carry the `live` sub-page.
 */
function start(app: Config['app'] = 'mobile-web'): void {
  const edition = new EnvironmentHelper();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'br/ao vivo', data: { subPage: 'live' }, children: [{ path: '**', children: [] }] },
        { path: '**', children: [] },
      ]),
      provideRouterState(),
      { provide: EnvironmentHelper, useValue: { ...edition, config: { ...edition.config, app } } },
      provideUser(Object.assign(new TestUser(), { isLoggedIn, balance, getDetails })),
      { provide: PushNotificationsService, useValue: push },
      { provide: SingleMatchViewService, useValue: { matchDetailsViewed$: new Subject() } },
      {
        provide: CmsService,
        useValue: { getAnaliticsEvents: () => of([{ url: '/br/vip', gtagEventName: 'vip_open' }]) },
      },
    ],
  });
  TestBed.inject(AnalyticsService).initSubscriptions();
}

/**
 * Leaves out other commands, such as `config`, which is sent for pages.
 */
const events = () => gtag.mock.calls.filter(([command]) => command === 'event').map(([, name]) => name);
/**
 * The third argument of the latest call, whatever its command; undefined if there was none.
 */
const lastParameters = () => gtag.mock.lastCall?.[2];

/**
 * Holds only the fields needed here, hence the casts. Bets with the same `matchId` count as bets
 * on one match, and the rank of 0 is reported as a null position.
 */
function bet(selectionId: number, matchId = 7, stake = 0): BetslipBet {
  const sportsGroups = ['Futebol', 'Brasil', 'Copa do Sul'].map((name, id) => new SportsGroup({ id, name }));
  const participants = new Participants('Aurora', 'Estrela');
  return {
    selection: { id: selectionId, rate: { decimal: 2 } } as Selection,
    market: new Market({ id: 70 }),
    match: new Match({ id: matchId, isLive: true, date: '2027-03-06T15:30:00', sportsGroups, participants, rank: 0 }),
    stake,
  } as BetslipBet;
}

describe('the pages that the user opens', () => {
  // Drops the first value of each record, the address, which is checked on its own. The ids are
  // compared by position, so the order of the record's fields matters.
  const pages = () => window.dataLayer?.map((record) => Object.values(record as object).slice(1));
  const visit = (address: string) => TestBed.inject(Router).navigateByUrl(address);

  // Under the live address the last number, 77, fills the fourth place and not the second. Of
  // `5,abc,0,7` only 5 and 7 remain, since neither a text nor a zero is an id.
  it.each<[string, unknown[]]>([
    ['/br/pre-jogos/futebol/brasil/copa/--/1/2/3', ['1', '2', '3', null, null]],
    ['/br/ao vivo/futebol/a-vs-b/--/1/77', ['1', null, null, '77', null]],
    ['/br/pre-jogos/multiple--/--/1?leagues=5,abc,0,7', [null, null, null, null, [5, 7]]],
    ['/br/vip', [null, null, null, null, null]],
  ])('%s', async (address, ids) => {
    start();
    await visit(address);
    // By default the router ignores a navigation to the address it is already on, so still only
    // one record is expected.
    await visit(address);
    expect(pages()).toEqual([ids]);
    expect(window.dataLayer).toMatchObject([{ page_view: TestBed.inject(Router).url }]);
  });

  it('reach the web tag and the phone, with the events that editors have named', async () => {
    // Both globals are set before `start`, so that the service finds them when it begins to
    // listen.
    vi.stubGlobal('ANALYTICS_ID', 'K-1');
    vi.stubGlobal('phoneBridge', { analytics: phone } satisfies PhoneBridge);
    start();
    await visit('/br/vip');
    await visit('/br/vip?a=1');
    // The one list of events is paired with the first page, so the second visit has no event of
    // its own. Its address would not match anyway, as `/br/vip?a=1` is not equal to `/br/vip`.
    expect(gtag.mock.calls).toEqual([
      ['event', 'vip_open', {}],
      ['config', 'K-1', { page_path: '/br/vip' }],
      ['config', 'K-1', { page_path: '/br/vip?a=1' }],
    ]);
    expect(phone.setScreen.mock.calls).toEqual([['/br/vip'], ['/br/vip?a=1']]);
    expect([phone.setEnabled.mock.calls, phone.logEvent.mock.calls]).toEqual([[[true]], [['vip_open', {}]]]);
  });
});

describe('the betslip', () => {
  it('tells of bets that the user adds and removes', () => {
    start();
    const bets = TestBed.inject(BetsService);
    bets.addNewBet(bet(1));
    expect(lastParameters()).toEqual({
      event_category: 'Betslip',
      items: [
        {
          id: '7',
          name: '[LIVE][Futebol][06/03/2027] Aurora vs Estrela',
          category: 'Futebol / Brasil / Copa do Sul',
          variant: 'LIVE',
          price: null,
          list_position: null,
        },
      ],
    });
    bets.deleteBetId(1);
    bets.addNewBet(bet(1));
    bets.addNewBet(bet(2), NewBetSource.LocalStorage);
    bets.removeBetSubject.next(undefined);
    // Five changes, two events: adding bet 1 again, restoring bet 2 from local storage and a
    // removal that names no bet all stay silent.
    expect(events()).toEqual(['add_to_betslip', 'remove_from_betslip']);
  });

  it('tells of its type when that is a new one', () => {
    start();
    const { Combi, Single, System } = BetType;
    // Single sends nothing, but it does count as a change: the first Combi is told, its repetition
    // is not, and after the second Single the next Combi is told again, followed by System.
    [Single, Combi, Combi, Single, Combi, System].forEach((type) =>
      TestBed.inject(TypeService).activeTypeChanged.next(type),
    );
    expect(events()).toEqual(['set_combi_type', 'set_combi_type', 'set_system_type']);
  });

  it('tells of its way to the till, with one item for each match', () => {
    start();
    const placeBet = TestBed.inject(PlaceBetService);
    // Two of the three bets are on match 7, so their stakes add up to 10 + 5.5 = 15.5 in one item
    // with quantity 2. Match 8 keeps its own item, with a stake of 1.
    [bet(1, 7, 10), bet(2, 8, 1), bet(3, 7, 5.5)].forEach((one) => TestBed.inject(BetsService).addNewBet(one));
    // Forgets the events of the three additions, so that the names checked at the end come from
    // the placement alone.
    gtag.mockReset();
    placeBet.betInProgress$.next({ id: 4, totalStake: { gross: 16.5, tax: 0.5 }, currency: 'BRL' });
    expect(lastParameters()).toMatchObject({
      transaction_id: 4,
      value: 16.5,
      tax: 0.5,
      currency: 'BRL',
      dimension1: 'single',
      items: [
        { id: '7', quantity: 2, price: '15.5' },
        { id: '8', quantity: 1, price: '1' },
      ],
    });
    // A placement without a bet adds no event to the list below.
    placeBet.betPlacedSubject.next(null);
    // Two codes have events of their own, 5001 `odds_changed` and 5006 `selection_suspended`; any
    // other code used here falls to `other_betslip_error`.
    for (const code of [5001, 5006, 'WalletBlocked']) {
      placeBet.betRejectedSubject.next({ code });
    }
    expect(events()).toEqual(['bet_inprogress', 'odds_changed', 'selection_suspended', 'other_betslip_error']);
  });
});

describe('the user', () => {
  it('has a record at each sign-in and sign-out', () => {
    start();
    getDetails.mockReturnValueOnce(of({ login: 'marina', email: 'marina@korvano.example' }));
    // The repeated `true` must not count as another sign-in: only one answer is prepared, and a
    // second request would get undefined.
    [true, true, false].forEach((state) => isLoggedIn.next(state));
    // The second sign-in fails to get its details, and no data of the first user may turn up in
    // the records after it.
    getDetails.mockReturnValueOnce(throwError(() => new Error('offline')));
    [true, false].forEach((state) => isLoggedIn.next(state));
    expect(window.dataLayer).toMatchObject([
      { email: 'marina@korvano.example', city: null, userAuthentication: true },
      { email: null, userAuthentication: null },
      { email: null, userAuthentication: null },
    ]);
  });

  it('has more money than before', () => {
    start();
    // Only the step from 10 to 12 is a rise. The first amount has nothing before it, and neither
    // has 20, because the null in between ends the comparison with 5.
    [10, 10, 12, 5, null, 20].forEach((amount) => balance.next(amount));
    expect(gtag.mock.calls).toEqual([['event', 'balance_up', {}]]);
  });

  // The names depend on the user agent and the edition. In the Android app, opening a notice sends
  // no event from here, so only the foreground one is expected.
  it.each<[Config['app'], string, string[]]>([
    ['mobile-web', 'iPhone', ['push_notification_click_ios_web', 'push_notification_foreground_receive_ios_web']],
    ['mobile-android-app', 'Android', ['push_notification_foreground_receive_android_web']],
  ])('gets and opens notices (%s)', (app, userAgent, names) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    start(app);
    push.message$.next({ url: '/br/vip', aps: { alert: { title: 'Bônus' } } });
    // An empty notice, to show that a missing title and address are sent as empty texts.
    push.foregroundMessage$.next({});
    expect(events()).toEqual(names);
    expect(lastParameters()).toMatchObject({ message_title: '', message_url: '', message_background: 'false' });
    // Takes the spy off the global `navigator`, which the test bed does not reset.
    vi.restoreAllMocks();
  });
});
