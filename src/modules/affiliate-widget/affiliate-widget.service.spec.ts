/*
 * Takes the affiliate service through joining, a refused leaving and the later loss of the id,
 * with a test user and faked requests. Ids, states and results land in one list, so their order is
 * checked too.
 */
import { TestBed } from '@angular/core/testing';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { provideUser, TestUser } from '@testing/test-user';
import { defer, of, throwError } from 'rxjs';
import { AffiliateWidgetService } from './affiliate-widget.service';

it('knows the id from the answers about the user, and asks for one after each change', () => {
  let id: number | null = 77;
  // Deferred, so that `become` runs on subscription and takes the `id` of that moment.
  const getInfo = vi.fn(() => defer(() => of(user.become({ affiliate_id: id }))));
  const user = Object.assign(new TestUser(), { getInfo });
  const accounts = {
    createUrlEncoding: (fields: object) => new URLSearchParams(fields as Record<string, string>).toString(),
    post: vi.fn((_url: string, _body: string) => of({})),
    delete: vi.fn(() => throwError(() => 'refused')),
  };
  TestBed.configureTestingModule({
    providers: [provideUser(user), { provide: HttpUserManagerService, useValue: accounts }],
  });
  const service = TestBed.inject(AffiliateWidgetService);
  const heard: unknown[] = [];
  // Has to listen before the state does: the ids pass through a plain `Subject`, which keeps
  // nothing for latecomers.
  service.getAffiliateClientId().subscribe((clientId) => heard.push(clientId));
  service.getAffiliateActiveStateFromUserInfo().subscribe((isActive) => heard.push(isActive));
  const isTerminal = vi.fn();
  service.isUserLoggedIn().subscribe(isTerminal);

  service.activateAffiliate('77').subscribe(() => heard.push('done'));
  expect(accounts.post).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/set_user_affiliate_id\/$/),
    'affiliate_id=77',
  );
  expect(heard).toEqual(['77', true, 'done']);
  expect(isTerminal).toHaveBeenLastCalledWith(false);

  service.disactivateAffiliate().subscribe({ error: (error) => heard.push(error) });
  // The refused request stops before the user is asked for again, so the one call is still that of
  // the activation.
  expect(getInfo).toHaveBeenCalledOnce();
  id = 0;
  user.become({ affiliate_id: id, user_type: UserType.terminal });
  expect(heard.slice(3)).toEqual(['refused', '', false]);
});
