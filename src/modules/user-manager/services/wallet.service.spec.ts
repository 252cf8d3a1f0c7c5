/*
 * Runs the wallet client against Angular's HTTP testing backend, which holds each request until
 * the test answers it. One table checks how calls become method, address and body; the other tests
 * flush an answer or a failure through `ask` and look at what the caller receives. The module is
 * set up anew before each test, so no pending request is carried into the next.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { lastValueFrom, Observable } from 'rxjs';
import { BonusQueueDirection } from '../models/bonus-status.enum';
import { WalletService } from './wallet.service';

describe('the client of the wallet API', () => {
  let wallet: WalletService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition({ environment: { gatewaysUrl: { walletApi: 'https://w.test/' } } }),
        provideUser(),
      ],
    });
    wallet = TestBed.inject(WalletService);
    http = TestBed.inject(HttpTestingController);
  });

  /** What the caller gets for the server's answer; a number is the status of a failure. */
  function ask(request: Observable<unknown>, answer: object | string | null, status = 200): Promise<unknown> {
    // Subscribing has to come first: it is what sends the request, and `expectOne` throws unless
    // exactly one is waiting. The promise is returned only after the flush, so the caller may
    // simply await it.
    const result = lastValueFrom(request);
    http.expectOne(() => true).flush(answer, { status, statusText: 'x' });
    return result;
  }

  // Each row holds the method, the address without its base and the body, then the call that has
  // to produce them. The language `br` is expected as `lang=pt`, while `en` stays as it is.
  it.each<[string, (wallet: WalletService) => Observable<unknown>]>([
    ['GET games/start/230000/?lang=pt&as_json=1&is_mobile=1 null', (w) => w.getGame(230000, 'br', true, true)],
    ['GET games/start/7/?lang=en&as_json=1 null', (w) => w.getBetslipGame(7, 'en', true)],
    ['GET games/start/260000/?lang=pt&as_json=1 null', (w) => w.getBetOnActionConfig(260000, 'br', true)],
    ['GET freespins/user-list/?page=1 null', (w) => w.getFreespinsQueue()],
    ['GET api/user/get-user-bonus-queue/?page=2 null', (w) => w.getUserBonusQueue(2)],
    ['GET api/user/list_bonuses/?page=1 null', (w) => w.fetchActiveBonusList()],
    [
      'POST api/user/reorder-user-bonus-queue-item/ dir=-1&item=5',
      (w) => w.reorderUserBonusQueueItem(BonusQueueDirection.TOP, 5),
    ],
    ['POST api/user/cancel-user-bonus-queue-item/ item=5', (w) => w.cancelBonusQueue(5)],
    ['POST api/user/cancel-bonus/ item=5', (w) => w.cancelBonus(5)],
  ])('sends "%s"', (expected, send) => {
    send(wallet).subscribe({ error: () => undefined });
    const { request } = http.expectOne(() => true);
    // The template turns the body into text: a GET has none and reads `null`, a POST shows its
    // encoded form, such as `dir=-1&item=5`.
    expect(`${request.method} ${request.urlWithParams.replace('https://w.test/', '')} ${request.body}`).toBe(expected);
  });

  it.each<[boolean, object, number, object]>([
    [true, { config: { game_url: 'g?a=1', origin: 'o' } }, 200, { iframeSrc: 'g?a=1&mobileapp=1', origin: 'o' }],
    [
      false,
      { iframe_src: 'g', iframe_src_top: 't', origin: 'o' },
      200,
      { iframeSrc: 'g', iframeSrcTop: 't', origin: 'o' },
    ],
    // An address of the app itself would open it inside its own frame.
    [true, { config: { origin: 'o' } }, 200, { origin: 'o' }],
    [
      true,
      { error_message: 'Bloqueado.', status: 'casino_game_blocked' },
      403,
      { error: { errorMessage: 'Bloqueado.', status: 'casino_game_blocked' }, status: 403 },
    ],
    [true, {}, 502, { error: { errorMessage: '', status: '' }, status: 502 }],
  ])('with mobile %s, makes of %j with the status %i the game %j', async (isMobile, answer, status, expected) => {
    // `toEqual` passes over keys whose value is undefined, so `{ origin: 'o' }` also fits a frame
    // that carries an undefined `iframeSrc`.
    expect(await ask(wallet.getGame(1, 'br', true, isMobile), answer, status)).toEqual(expected);
  });

  it('tells active bonuses from expired ones, and leaves the number of all', async () => {
    const bonus = (id: string, raw_status: string, expiry_date?: string) => ({ id, raw_status, expiry_date });
    // Built anew for each request, because the service renames the keys of the answer in place and
    // a shared object would reach the second call already changed.
    const page = () => ({
      paginate_by: 10,
      count: 25,
      results: [
        bonus('active', 'A', '2999-01-01T00:00:00Z'),
        bonus('late', 'A', '2020-01-01T00:00:00Z'),
        bonus('cancelled', 'C', '2999-01-01T00:00:00Z'),
        bonus('completed', 'E'),
        bonus('without a date', 'A'),
      ],
    });
    const read = async (list: Observable<unknown>) => {
      const answer = (await ask(list, page())) as { count: number; paginateBy: number; results: { id: string }[] };
      return [answer.paginateBy, answer.count, ...answer.results.map(({ id }) => id)];
    };
    // Of the five bonuses one is active and three are expired. The one with status `A` but no date
    // is in neither list, and `count` stays 25 although fewer entries are left.
    expect(await read(wallet.fetchActiveBonusList())).toEqual([10, 25, 'active']);
    expect(await read(wallet.fetchExpiredBonusList(2))).toEqual([10, 25, 'late', 'cancelled', 'completed']);
    expect(await ask(wallet.fetchActiveBonusList(), { count: 0 })).toMatchObject({ results: [] });
  });

  it('has no session where none is given, and passes on what else fails', async () => {
    expect(await ask(wallet.dstGetSessionInfo(), null, 403)).toBeNull();
    // Unlike the session request, cancelling has no fallback, so the caller gets the original
    // `HttpErrorResponse`.
    await expect(ask(wallet.cancelBonus(1), { error_message: 'Não.' }, 400)).rejects.toBeInstanceOf(HttpErrorResponse);
  });
});
