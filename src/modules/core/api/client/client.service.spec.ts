import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Sandbox, startSandbox } from '@sandbox/start-sandbox';
import { provideSandbox } from '@testing/provide-sandbox';
import { control } from '@testing/sandbox-control';
import { firstValueFrom } from 'rxjs';
import { ClientRecord, ClientService } from './client.service';

describe('ClientService', () => {
  let sandbox: Sandbox;
  beforeEach(async () => (sandbox = await startSandbox({ port: 0 })));
  afterEach(() => sandbox.stop());

  it.each([
    [phoneBrowser, '/op/system/clients/me/'],
    [classic, '/op/classic/_api/v1/clients/me'],
  ])('has the record of the user who is signed in, and of nobody else (%o)', async (edition, address) => {
    TestBed.configureTestingModule({ providers: [provideSandbox(sandbox, edition)] });
    await control(sandbox, 'POST', 'session', { info: { isTest: true } });
    const service = TestBed.inject(ClientService);
    const authorization = TestBed.inject(AuthorizationService);
    const records: (ClientRecord | null)[] = [];
    service.client$.subscribe((record) => records.push(record && { ...record }));
    await vi.waitFor(() => expect(records).toEqual([{ isTest: true, oddsBetslipBehavior: 'none' }]));

    const saved = service.setOddsChange('accept_any');
    expect(service.client?.oddsBetslipBehavior).toBe('accept_any');
    expect((await firstValueFrom(saved)).oddsBetslipBehavior).toBe('accept_any');

    await control(sandbox, 'DELETE', 'session');
    authorization.refreshSession(false, true);
    await vi.waitFor(() => expect(records.at(-1)).toBe(null));

    await control(sandbox, 'POST', 'answers', { address, status: 500 });
    await control(sandbox, 'POST', 'session', { login: 'rafael' });
    authorization.refreshSession(false, true);
    await vi.waitFor(async () =>
      expect(await control(sandbox, 'GET', `requests?address=${address}`)).toMatchObject({ count: 3 }),
    );
    expect(records).toHaveLength(2);
    window.dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(records.slice(2)).toEqual([{ isTest: false, oddsBetslipBehavior: 'none' }]));
  });
});
