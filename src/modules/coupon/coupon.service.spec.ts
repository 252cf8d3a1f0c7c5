/*
 * Tests the queue of coupons with a fake printer, a fake drawing service and a fake snackbar. A
 * test fills the list of refusals, starts the service, adds records and moves the clock, then
 * compares what was printed and what was said. The pictures are canvases that carry a text such as
 * "a copy" or "long short", so the printed list shows which form of which record reached the
 * printer.
 */
import { TestBed } from '@angular/core/testing';
import { UserType } from '@modules/shared/enums/user-type.enum';
import type { SnackbarMessage } from '@modules/shared/snackbar/snackbar-message';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { provideUser, TestUser } from '@testing/test-user';
import { CouponDrawingService } from './coupon-drawing.service';
import { CouponService, RETRY_TIME } from './coupon.service';
import type { MerchantLoginCouponData } from './models/coupon-data';
import { CouponPrinterService } from './printers/coupon-printer.service';

/** Every picture bears what it was drawn of. */
type Picture = HTMLCanvasElement & { readonly of: string };

const coupon = (qrCodeValue: string): MerchantLoginCouponData => ({ type: 'merchant', qrCodeValue });

describe('the queue of coupons', () => {
  const printed: string[] = [];
  const notices: string[] = [];
  // Stands for the real snackbar. A message stays in messageQueue until a test empties it, which
  // plays the message going away.
  const snackbar = {
    messageQueue: [] as { content: string }[],
    show({ notTranslatedContent: content = '' }: SnackbarMessage) {
      notices.push(content);
      this.messageQueue = [{ content }];
    },
  };
  /** What the printer says to each next picture; nothing when it prints. */
  let refusals: (string | undefined)[] = [];
  let isAvailable = true;
  let draw = vi.fn();
  const user = new TestUser();

  function start(): CouponService {
    const print = ({ of }: Picture): void => {
      const refusal = refusals.shift();
      if (refusal) {
        // The printer's answer is thrown as a bare string, not as an Error, so the service has to
        // cope with that.
        throw refusal;
      }
      printed.push(of);
    };
    const printer = {
      print,
      // A getter, so that the service sees the value of the moment and not the one from the start.
      get isAvailable() {
        return isAvailable;
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideUser(user),
        { provide: CouponDrawingService, useValue: { draw } },
        { provide: CouponPrinterService, useValue: printer },
        { provide: SnackbarService, useValue: snackbar },
      ],
    });
    // The providers take the draw function as it is now, so a test has to call this after
    // beforeEach() has made a new one.
    return TestBed.inject(CouponService);
  }

  beforeEach(() => {
    vi.useFakeTimers();
    // Setting the length empties the same arrays that the fakes push to.
    [printed.length, notices.length, refusals, isAvailable] = [0, 0, [], true];
    snackbar.messageQueue = [];
    // The value of a record steers its fate: "broken" can't be drawn, and "long" has a short form.
    // The short picture of "long" claims a short form as well, so a service that went by this flag
    // alone would try again without end.
    draw = vi.fn(async ({ qrCodeValue, isCopy }: MerchantLoginCouponData, isShort: boolean) => {
      if (qrCodeValue === 'broken') {
        throw new Error('No such picture');
      }
      const of = `${qrCodeValue}${isCopy ? ' copy' : ''}${isShort ? ' short' : ''}`;
      return { picture: Object.assign(document.createElement('canvas'), { of }), hasShortForm: qrCodeValue === 'long' };
    });
  });
  afterEach(() => vi.useRealTimers());

  // The columns are the records, the printer's answers, what gets on paper, and what each call
  // resolves to. In the second case "long" is refused, drawn again in its short form and printed,
  // which counts as a success. A coupon that is given up yields false, and the next one still
  // prints.
  it.each<[string, string[], (string | undefined)[], string[], boolean[]]>([
    ['prints in order', ['a', 'b'], [], ['a', 'b'], [true, true]],
    ['tries the short form', ['long', 'b'], ['Error 5002'], ['long short', 'b'], [true, true]],
    ['gives up what stays too long', ['long', 'b'], ['5002', 'Printout is too big'], ['b'], [false, true]],
    ['gives up what has no short form', ['a', 'b'], ['Printout is too big'], ['b'], [false, true]],
    ["gives up what can't be drawn", ['broken', 'b'], [], ['b'], [false, true]],
  ])('%s', async (_, values, answers, papers, results) => {
    vi.spyOn(console, 'error').mockReturnValue();
    refusals = answers;
    const coupons = start();
    const outcome = Promise.all(values.map((value) => coupons.addCouponDataToQueue(coupon(value))));
    // No time has to pass, because none of these cases waits for a new try; this just lets the
    // promises run.
    await vi.advanceTimersByTimeAsync(0);
    expect([printed, await outcome]).toEqual([papers, results]);
  });

  // The tries come at once and after one, two and three times RETRY_TIME. Three are refused, so a
  // millisecond before the last there is nothing on paper and one notice. The user leaves right
  // after the records are added, yet the copy is still drawn with that user's name: it has to be
  // kept when a record joins the queue.
  it('holds a coupon until there is paper, also when its user has gone by then, and says so once', async () => {
    user.become({ login: 'camila', user_type: UserType.merchant });
    refusals = ['Sem papel', 'Sem papel', 'Sem papel', undefined];
    const coupons = start();
    const news: boolean[] = [];
    coupons.couponInPrint.subscribe((isInPrint) => news.push(isInPrint));
    const record = coupon('a');
    void coupons.addCouponDataToQueue(record);
    void coupons.addCouponDataCopyToQueue(record);
    user.leave();
    await vi.advanceTimersByTimeAsync(3 * RETRY_TIME - 1);
    expect([printed, notices, news]).toEqual([[], ['Sem papel'], [false]]);
    await vi.advanceTimersByTimeAsync(1);
    expect([printed, notices.length, news.length]).toEqual([['a', 'a copy'], 1, 3]);
    expect(draw.mock.lastCall?.[0]).toMatchObject({ username: 'camila', isLoggedAsMerchant: true });
  });

  // The first coupon is refused twice, then its notice goes away. The second customer gets a new
  // notice at once, but the copy that follows adds none, as the notice still stands. After the
  // third refusal the queue prints in order, and a coupon that comes then causes no notice.
  it('tells each customer who waits for a coupon that there is no paper', async () => {
    refusals = Array(3).fill('Sem papel');
    const coupons = start();
    void coupons.addCouponDataToQueue(coupon('a'));
    await vi.advanceTimersByTimeAsync(RETRY_TIME);
    snackbar.messageQueue = [];
    void coupons.addCouponDataToQueue(coupon('b'));
    void coupons.addCouponDataCopyToQueue(coupon('b'));
    expect(notices).toEqual(['Sem papel', 'Sem papel']);
    await vi.advanceTimersByTimeAsync(2 * RETRY_TIME);
    void coupons.addCouponDataToQueue(coupon('c'));
    // The coupon "c" is missing from the list because nothing has been awaited since it was added.
    expect([printed, notices.length]).toEqual([['a', 'b', 'b copy'], 2]);
  });

  // The call resolves to false instead of waiting, unlike a lack of paper, which holds the coupon.
  it('draws nothing where nothing can print it', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    isAvailable = false;
    const coupons = start();
    await expect(coupons.addCouponDataToQueue(coupon('a'))).resolves.toBe(false);
    expect(draw).not.toHaveBeenCalled();
  });
});
