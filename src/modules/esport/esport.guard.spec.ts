import { TestBed } from '@angular/core/testing';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { EsportGuard } from './esport.guard';

it.each([
  ['nobody', 'korvanocom', { status: GetInfoStatus.notLogged, country_ip: 'GB' }, ['login-mobile']],
  ['somebody unverified', 'korvanocom', { country: 'GB' }, ['restricted-streams']],
  ['somebody verified', 'korvanocom', { country: 'GB', verified: true }, []],
  ['somebody from elsewhere', 'korvanocom', { country: 'BR' }, []],
  ['a user of another brand', 'tessaro', { country: 'GB' }, []],
])('lets %s in (%s), once the user is known with a word about streams', (_, brand, info, dialogs) => {
  const addToQueue = vi.fn();
  const user = new TestUser();
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ config: { brand } }),
      provideUser(user),
      { provide: RedirectionQueueService, useValue: { addToQueue } },
    ],
  });
  expect(TestBed.inject(EsportGuard).canActivate()).toBe(true);
  expect(addToQueue).not.toHaveBeenCalled();
  user.become(info);
  expect(addToQueue.mock.calls.map(([dialog]) => dialog)).toEqual(dialogs);
});
