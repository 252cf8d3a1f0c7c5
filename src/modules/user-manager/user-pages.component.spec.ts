import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FrameComponent } from '@testing/frame.component';
import { provideUser, TestUser } from '@testing/test-user';
import { UserPagesComponent } from './user-pages.component';

const opened = vi.fn();

@Component({ template: '' })
class PageComponent {
  constructor() {
    opened();
  }
}

it.each<[string, number, (user: TestUser) => void]>([
  ['a visitor signs in', 1, (user) => user.leave()],
  ['only the network of a machine was away', 0, (user) => user.isLoggedIn.next(false)],
])('when %s, the open page begins anew %i times', async (_, times, begin) => {
  const user = new TestUser().become();
  const children = [{ path: 'a', component: PageComponent }];
  TestBed.configureTestingModule({
    providers: [provideUser(user), provideRouter([{ path: '', component: UserPagesComponent, children }])],
  });
  const frame = TestBed.createComponent(FrameComponent);
  frame.autoDetectChanges();
  await TestBed.inject(Router).navigateByUrl('/a');
  begin(user);
  await frame.whenStable();
  opened.mockClear();
  user.isLoggedIn.next(true);
  await frame.whenStable();
  expect(opened).toHaveBeenCalledTimes(times);
});
