/*
 * Runs `WebsocketService` against a sandbox server that listens on a port of its own, with real
 * time and a real connection.
 */
import { TestBed } from '@angular/core/testing';
import { phoneBrowser } from '@editions/phone-browser';
import { EnvironmentHelper } from '@environments/environment-helper';
import { startSandbox } from '@sandbox/start-sandbox';
import { Browser } from '@sandbox/testing/browser';
import { firstValueFrom } from 'rxjs';
import { WebsocketService } from './websocket.service';

it("brings the events of the signed-in user's bets in the second generation, too", async () => {
  const sandbox = await startSandbox({ port: 0 });
  const browser = new Browser(sandbox.address);
  await browser.control('POST', 'session');
  const { session } = await browser.json<{ session: string }>('/op/user/user/info/');
  const useValue = phoneBrowser(sandbox.address);
  TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue }] });
  const service = TestBed.inject(WebsocketService);

  service.subscribe('user', session);
  // Listens before the event is posted, so that it can't be missed.
  const myBet = firstValueFrom(service.myBet$);
  // The subscription travels to the server on its own time. An event posted before it has arrived
  // there would find no subscriber, so the test waits until the server lists it.
  await vi.waitFor(async () =>
    expect(await browser.json('/sandbox/sockets')).toMatchObject([{ subscriptions: [`user_${session}`], refused: [] }]),
  );
  const data = { betslipId: 1, active: true, value: 12 };
  await browser.control('POST', 'user-events', { type: 'early_cashout', data });
  expect(await myBet).toEqual(data);

  TestBed.resetTestingModule();
  await sandbox.stop();
});
