/*
 * Checks the service against a faked HTTP backend, first by the address and body of its requests,
 * then by the state it builds from one answer. The tests subscribe first, then pick the open
 * request from the controller and, where an answer matters, flush one by hand. The user is set up
 * anew before each test, because the last one changes it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BonusQueueDirection } from '@modules/user-manager/models/bonus-status.enum';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable } from 'rxjs';
import { MyBonusesService } from './my-bonuses.service';

describe('MyBonusesService', () => {
  let user: TestUser;
  let bonuses: MyBonusesService;
  let http: HttpTestingController;

  beforeEach(() => {
    user = new TestUser().become({ login: 'helena' });
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideUser(user)],
    });
    bonuses = TestBed.inject(MyBonusesService);
    http = TestBed.inject(HttpTestingController);
  });

  it.each<[(service: MyBonusesService) => Observable<unknown>, string, string | null]>([
    [(s) => s.fetchUserBonusList(), 'GET api/user/list_bonuses/', null],
    [(s) => s.fetchUserBonusList(2), 'GET api/user/list_bonuses/?page=2', null],
    [(s) => s.fetchUserBonusQueue(3), 'GET api/user/get-user-bonus-queue/?page=3', null],
    [
      (s) => s.reorderUserBonusQueueItem(7, BonusQueueDirection.TOP),
      'POST api/user/reorder-user-bonus-queue-item/',
      'item=7&dir=-1',
    ],
    [(s) => s.cancelUserBonusQueueItem(7), 'POST api/user/cancel-user-bonus-queue-item/', 'item=7'],
  ])('%s asks by %s', (ask, address, body) => {
    ask(bonuses).subscribe();
    // Whatever stands between the method and api/user/ is cut away, so the configured host doesn't
    // matter. Comparing with startsWith leaves room for parameters behind the expected ones.
    const { request } = http.expectOne(({ method, urlWithParams }) =>
      `${method} ${urlWithParams}`.replace(/ .*?api\/user\//, ' api/user/').startsWith(address),
    );
    expect(request.body).toBe(body);
  });

  it('puts the queue into words, and forgets it with its user', () => {
    // The third entry has a status that is no known code and a product already written out, to pin
    // down both fallbacks.
    const results = [
      { id: 1, status: 'Q', product: 'c', days_valid: 7, enqueueing_date: '2026-01-01 10:00' },
      { id: 2, status: 'F', product: 's', days_valid: 7 },
      { id: 3, status: 'X', product: 'casino', days_valid: 7 },
    ];
    bonuses.fetchUserBonusQueue().subscribe();
    http.expectOne(({ url }) => url.endsWith('get-user-bonus-queue/')).flush({ count: 3, paginate_by: 10, results });
    const queue = bonuses.userBonusQueueSource.value;
    expect([queue?.page, queue?.paginateBy]).toEqual([1, 10]);
    expect(queue?.results.map(({ product, status, daysValid }) => [product, status, daysValid])).toEqual([
      ['casino', 'pending', 7],
      ['sportsbook', 'failed', 7],
      ['casino', undefined, 7],
    ]);
    // The server's time names no zone and has to be read as UTC, wherever the test runs.
    expect(queue?.results[0]?.enqueueingDate).toEqual(new Date('2026-01-01T10:00Z'));
    // A change of user alone must empty the source, without a call to the service.
    user.become({ login: 'marina' });
    expect(bonuses.userBonusQueueSource.value).toBeUndefined();
  });
});
