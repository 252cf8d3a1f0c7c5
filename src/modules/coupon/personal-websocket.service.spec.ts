/*
 * Tests that a bet is printed once and acknowledged after printing, whether it comes by the push
 * channel, the polled list or a bet placed on the machine. start replaces the coupon queue with a
 * recorder and signs a user in. A test then answers for the printer through hand, for the server
 * through the HTTP controller, and moves the polling on with fake timers.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { CouponService } from './coupon.service';
import type { MyBetCouponData } from './models/coupon-data';
import { PersonalWebsocketService } from './personal-websocket.service';
import { CouponPrinterService } from './printers/coupon-printer.service';

const BETS = 'https://b.test/';
const LIST = `${BETS}details/unprinted`;
const bet = { id: 7, type: 'single', uuid: 'A7' } as MyBetCouponData;

describe('the bets that the server wants printed', () => {
  const personalWs$ = new Subject<object>();
  // Ids in the order of queueing. A copy is noted as the negative id, so 7 and -7 are a coupon and
  // its copy.
  const queued: number[] = [];
  /** Answers for the printer. */
  let hand: (isPrinted: boolean) => void = () => undefined;

  function start(userType = UserType.terminal) {
    const addCouponDataToQueue = ({ id }: MyBetCouponData) => {
      queued.push(id);
      // Stays pending until the test calls hand, which belongs to the coupon queued last.
      return new Promise<boolean>((resolve) => (hand = resolve));
    };
    const addCouponDataCopyToQueue = ({ id }: MyBetCouponData) => queued.push(-id);
    const user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition({ environment: { gatewaysUrl: { sportsBookApiV2Betslips: BETS } } }),
        provideUser(user),
        { provide: CouponService, useValue: { addCouponDataToQueue, addCouponDataCopyToQueue } },
        { provide: CouponPrinterService, useValue: { isAvailable: true } },
        { provide: WebsocketService, useValue: { personalWs$ } },
        {
          provide: SettingsService,
          useValue: { getSettings: async () => ({ terminal: { unprintedIntervalSeconds: 10 } }) },
        },
      ],
    });
    // Created before the user signs in, so that the service is already listening when the sign-in
    // comes.
    const bets = TestBed.inject(PersonalWebsocketService);
    user.become({ user_type: userType });
    return { bets, http: TestBed.inject(HttpTestingController), user };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    // Emptied in place, because the recorder functions and the tests share this one array.
    queued.length = 0;
  });
  afterEach(() => {
    // Fails a test that left a request unmatched, so an unexpected poll or acknowledgement shows
    // up here.
    TestBed.inject(HttpTestingController).verify();
    vi.useRealTimers();
  });

  it('prints a bet once, whichever ways it comes, and acknowledges it when it is on paper', async () => {
    const { bets, http, user } = start();
    http.expectOne(LIST).flush([bet]);
    personalWs$.next(bet);
    void bets.printPlacedBet(bet, false);
    // Lets waiting promises run. The printer hasn't answered yet, so no acknowledgement may have
    // gone out.
    await vi.advanceTimersByTimeAsync(0);
    http.expectNone(`${BETS}unprinted/7`);

    hand(true);
    await vi.advanceTimersByTimeAsync(0);
    const lost = http.expectOne({ method: 'DELETE', url: `${BETS}unprinted/7` });
    vi.spyOn(console, 'error').mockReturnValue();
    // A failed acknowledgement makes the service forget that it confirmed the bet. The poll after
    // 10 seconds names the bet again, and the DELETE is repeated without a second print.
    lost.error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(10_000);
    http.expectOne(LIST).flush([bet]);
    await vi.advanceTimersByTimeAsync(0);
    http.expectOne(`${BETS}unprinted/7`).flush({});
    // One entry, although the bet came four times: from the list, by push, as a placed bet and
    // from the list again.
    expect(queued).toEqual([7]);
    user.leave();
    // After signing out, a further minute must bring no poll; verify would find it.
    await vi.advanceTimersByTimeAsync(60_000);
  });

  it("prints the shop's copy with a bet that was placed here, and only then", () => {
    const { bets } = start(UserType.merchant);
    void bets.printPlacedBet(bet, true);
    void bets.printPlacedBet(bet, true);
    personalWs$.next({ ...bet, id: 8 });
    // The repeated call for 7 adds neither a coupon nor a copy, and the pushed bet 8 comes without
    // a copy.
    expect(queued).toEqual([7, -7, 8]);
    // The server may tell of the bet before it answers.
    void bets.printPlacedBet({ ...bet, id: 8 }, true);
    // The coupon of 8 was queued by the push already, so just its copy is added.
    expect(queued).toEqual([7, -7, 8, -8]);
  });

  it('asks for none while nobody but a player is signed in', async () => {
    const { http } = start(UserType.player);
    // Six times the polling interval that start sets, so a running poll would have shown itself.
    await vi.advanceTimersByTimeAsync(60_000);
    http.expectNone(LIST);
  });
});
