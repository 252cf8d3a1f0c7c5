import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { MyBet } from '@modules/shared/models/my-bet';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { provideUser, TestUser } from '@testing/test-user';
import { firstValueFrom } from 'rxjs';
import { WebsocketService } from '../classic/websocket.service';
import { MyBetsService } from './my-bets.service';

interface Requests {
  readonly requests: readonly { readonly address: string; readonly headers: { readonly range?: string } }[];
}

const generations = [
  { name: 'first', edition: classic, address: '/op/classic/_api/v1/betslip/', list: '/op/classic/_api/v1/betslip/' },
  { name: 'second', edition: phoneBrowser, address: '/op/betslips/', list: '/op/betslips/paginated/' },
];

let sandbox: Sandbox;
let service: MyBetsService;
let user: TestUser;

beforeAll(async () => (sandbox = await startSandbox({ port: 0, seed: 1, now: Date.UTC(2027, 2, 6, 18, 7) })));
afterAll(() => sandbox.stop());

async function start(edition = phoneBrowser): Promise<void> {
  user = new TestUser().become();
  TestBed.configureTestingModule({ providers: [provideSandbox(sandbox, edition), provideUser(user)] });
  await control(sandbox, 'POST', 'session');
  service = TestBed.inject(MyBetsService);
}

const open = async (page: number) => {
  service.getPage(page);
  await loaded();
};
const loaded = () => vi.waitFor(() => expect(service.isLoading).toBe(false), 5000);
/** The requests for lists since the count before. */
const sent = async (list: string, before = 0) =>
  (await control<Requests>(sandbox, 'GET', `requests?address=${list}`)).requests.slice(before);
const shown = () => service.pagedMyBets.map(({ id }) => id);

describe.each(generations)('the bets of the $name generation', ({ edition, address, list }) => {
  beforeEach(() => start(edition));

  it('come page by page', async () => {
    const before = (await sent(list)).length;
    const pages: number[][] = [];
    for (const page of [0, 1, 2]) {
      await open(page);
      pages.push(shown());
    }
    expect(pages.map(({ length }) => length)).toEqual([5, 5, 2]);
    expect(new Set(pages.flat()).size).toBe(12);
    service.getPage(2);
    expect(service.isLoading).toBe(false);

    service.status = 'won';
    service.sortBy('-created');
    await loaded();
    expect(service.pagedMyBets.map(({ status }) => status.label)).toEqual(service.pagedMyBets.map(() => 'won'));
    expect(await sent(list, before)).toHaveLength(4);
  });

  it('are those of the page asked for last, however slow or broken the answers are', async () => {
    await open(1);
    const second = shown();
    await control(sandbox, 'POST', 'answers', { address: list, delay: 200 });
    service.getAll(true);
    await open(1);
    await new Promise((resolve) => setTimeout(resolve, 250));
    expect(shown()).toEqual(second);

    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    await control(sandbox, 'POST', 'answers', { address: list, status: 500 });
    await open(2);
    expect(shown()).toEqual(second);
    await open(2);
    expect(shown()).toHaveLength(2);
  });

  it('are known in detail; the one asked for last is the current one', async () => {
    await open(0);
    const [slow, fast] = service.pagedMyBets as [MyBet, MyBet];
    await control(sandbox, 'POST', 'answers', { address: `${address}details/${slow.uuid}`, delay: 100 });
    const answers = await Promise.all([service.getDataByUuid(slow.uuid), service.getDataByUuid(fast.uuid)]);

    expect(answers.map(({ id }) => id)).toEqual([slow.id, fast.id]);
    expect([service.myBet?.id, service.myBetDetails?.id, service.isLoading]).toEqual([fast.id, fast.id, false]);
    await expect(service.getDataByUuid('../../x')).rejects.toContain('404');
  });

  it('are cashed out early for the amount on offer', async () => {
    service.earlyCashoutParam = 1;
    service.getAll(true);
    await loaded();
    const [bet] = service.pagedMyBets as [MyBet];
    const cashedOut = await firstValueFrom(service.earlyCashout(bet.uuid, bet.earlyAmount ?? 0));
    expect(cashedOut.status.label).toBe('early cashout');
    await expect(firstValueFrom(service.payout(bet.uuid, 'merchant'))).rejects.toMatchObject({ status: 400 });
  });
});

it('asks for ranges in the first generation, and for pages in the second', async () => {
  const [ranges, pages] = generations.map(({ list }) => list) as [string, string];
  await start(classic);
  const before = (await sent(ranges)).length;
  await open(2);
  expect([service.totalPages, service.isLastPage]).toEqual([12, true]);
  service.earlyCashoutParam = 1;
  service.getAll(true);
  await loaded();
  expect((await sent(ranges, before)).map(({ headers }) => headers.range)).toEqual(['=10-14', '=0-49']);

  TestBed.resetTestingModule();
  await start();
  service.dateFrom = '2027-03-01T00:00:00Z';
  await open(2);
  expect(service.totalPages).toBe(15);
  expect((await sent(pages)).at(-1)?.address).toBe(`${pages}?date_from=2027-03-01T00%3A00%3A00Z&limit=5&page=2`);
});

it.each([
  ['has signed out', () => user.leave()],
  ['has lost the session', () => user.become({ status: GetInfoStatus.notLogged })],
  ['has left the browser to somebody else', () => user.become({ login: 'rafael' })],
])('keeps nothing of a user who %s, not even what comes late', async (_, go) => {
  await start();
  user.become({ login: 'marina' });
  await open(0);
  const [bet] = service.pagedMyBets as [MyBet];
  await service.getDataByUuid(bet.uuid);
  await control(sandbox, 'POST', 'answers', { address: '/op/betslips/details/', delay: 100 });
  const late = service.getDataByUuid(bet.uuid);
  go();
  await late;
  expect([shown(), service.myBet, service.myBetDetails]).toEqual([[], undefined, undefined]);
  service.getPage(0);
  expect(service.isLoading).toBe(true);
  await loaded();
});

it('tells a failed load from an empty list until the next try', async () => {
  await start();
  await control(sandbox, 'POST', 'answers', { address: '/op/betslips/paginated/', status: 500 });
  await open(0);
  expect([shown(), service.hasFailed]).toEqual([[], true]);
  service.getAll(true);
  expect(service.hasFailed).toBe(false);
  await loaded();
  expect([shown().length, service.hasFailed]).toEqual([5, false]);
});

it('sums up a system by selections and sizes', async () => {
  await start();
  await open(0);
  const { uuid = '' } = service.pagedMyBets.find(({ type }) => type === 'system') ?? {};
  await service.getDataByUuid(uuid);
  service.getCombinationItems();

  expect(service.uniqueBetItems).toHaveLength(3);
  expect(service.uniqueBetItems.map(({ parentBet }) => service.bets?.indexOf(parentBet!))).toEqual([0, 0, 1]);
  expect(service.combinationItems.map(({ description }) => description)).toEqual(['2/3', '3/3']);
});

it('keeps what an early cash-out pays now over an answer that was on its way', async () => {
  await start();
  await open(0);
  const [{ id, uuid }] = service.pagedMyBets as [MyBet];
  const { myBet$ } = TestBed.inject(WebsocketService);
  service.refreshPage();
  const details = service.getDataByUuid(uuid, true);
  myBet$.next({ betslipId: id, active: false, value: 0.07 });
  await loaded();
  expect([service.pagedMyBets[0], await details]).toMatchObject([
    { id, active: false, earlyAmount: 0.07 },
    { id, active: false, earlyAmount: 0.07 },
  ]);
});

it('follows what an early cash-out pays now', async () => {
  await start();
  await open(0);
  const [bet, other] = service.pagedMyBets as [MyBet, MyBet];
  Object.assign(bet, { earlyAmount: 10, active: false });
  Object.assign(other, { earlyAmount: null });
  const { myBet$ } = TestBed.inject(WebsocketService);

  myBet$.next({ betslipId: bet.id, active: true, value: 12 });
  expect(bet).toMatchObject({ earlyAmount: 12, active: true, earlyAmountIncreased: true, earlyAmountDecreased: false });
  myBet$.next({ betslipId: bet.id, active: true, value: 11 });
  expect(bet).toMatchObject({ earlyAmount: 11, earlyAmountIncreased: false, earlyAmountDecreased: true });
  myBet$.next({ betslipId: other.id, active: true, value: 5 });
  expect(other.earlyAmount).toBe(5);
  expect(other).not.toHaveProperty('earlyAmountIncreased');
});
