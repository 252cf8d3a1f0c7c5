import { TestBed } from '@angular/core/testing';
import { SignInMark } from './sign-in-mark';

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

it('another window notices a sign-in also when the storage has no room for its mark', () => {
  const open = () => TestBed.runInInjectionContext(() => new SignInMark());
  const [here, there] = [open(), open()];
  expect([there.isOwn(), there.isOnDevice()]).toEqual([true, true]);
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  here.renew();
  expect([here.isOwn(), here.isOnDevice(), there.isOwn()]).toEqual([true, false, false]);
});
