/*
 * Drives the chat through sign-ins, a failing script and the opening of the window, with a
 * hand-made provider in place of the real one. The fake records what it is told in `told`, and
 * each request for account details gets a `Subject` of its own in `details`. A test can thus let
 * answers come late, fail or never arrive.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import type { LiveAgent } from '@modules/shared/services/scripts/live-agent';
import { AccountDetails } from '@modules/user-manager/models/account-details';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { LiveAgentChat } from './live-agent-chat';
import { LiveAgentService } from './live-agent.service';

describe('the live chat', () => {
  let user: TestUser & { getDetails?: () => Subject<AccountDetails> };
  let details: Subject<AccountDetails>[];
  let told: unknown[][];
  let isOpen: boolean;

  beforeEach(() => {
    details = [];
    told = [];
    isOpen = false;
    user = Object.assign(new TestUser(), {
      getDetails: () => {
        details.push(new Subject<AccountDetails>());
        return details.at(-1)!;
      },
    });
    TestBed.configureTestingModule({
      providers: [provideUser(user), provideEdition(), provideHttpClient(), provideHttpClientTesting()],
    });
  });
  // The provider, its script and the container hang on the window and the document, which outlive
  // the `TestBed`. Left there, they would make the next test find a chat already loaded.
  afterEach(() => {
    delete window.LiveAgent;
    delete window.chatButton;
    document.querySelectorAll('#gx_q8i7fh0f, #live-agent-chat-button-container').forEach((element) => element.remove());
  });

  const scripts = () => document.querySelectorAll('#gx_q8i7fh0f');
  // Stands for the provider's script: on success the global is there before the `load` event,
  // because the listener looks for it at that moment.
  const finishScript = (event: 'load' | 'error') => {
    if (event === 'load') {
      window.LiveAgent = provider();
    }
    scripts()[0]!.dispatchEvent(new Event(event));
  };
  const begin = () => {
    const chat = TestBed.inject(LiveAgentChat);
    chat.setChatParams('https://chat.example/track.js', 'guests', 'players');
    chat.begin();
    return TestBed.inject(LiveAgentService);
  };
  const provider = (): LiveAgent => ({
    instance: {
      isMobileBrowser: false,
      elements: [],
      hasOpenedWidget: () => isOpen,
      closeOpenedWidget: () => (isOpen = false),
      getAllWidget: () => [],
      removeWidget: () => undefined,
      getUserDetails: () => ({ name: 'João' }),
    },
    // Starts a new list, so `told` holds only what was said since the last build of the chat.
    clearAllUserDetails: () => (told = []),
    setUserDetails: (...fields) => told.push(fields),
    addContactField: (...fields) => told.push(fields),
    createButton: (chatId) => {
      told.push([chatId]);
      return { elementId: 'b1', getId: () => 'b1', onClick: () => (isOpen = true) };
    },
  });

  it('knows who is signed in, whatever answer comes late', () => {
    user.become({ login: 'marina' });
    const agent = begin();
    details[0]!.next({ email: 'm@x.example', first_name: 'Marina', last_name: 'Duarte', birth_date: '1990-05-01' });
    finishScript('load');
    // The details come before the button, and the button carries the id for players.
    expect(told).toEqual([['m@x.example', 'Marina', 'Duarte'], ['DOB', '1990-05-01'], ['players']]);

    agent.openChatWidget();
    user.leave();
    // Signing out closes the open window and builds a guest's chat at once, as the provider is
    // already loaded.
    expect([told, isOpen, agent.isVisible$.value]).toEqual([[['guests']], false, true]);

    user.become({ login: 'rafael', status: GetInfoStatus.logged });
    expect(agent.isVisible$.value).toBe(false);
    user.leave();
    // Rafael has left before his details came. `switchMap` has dropped that request, so his name
    // never reaches the guest's chat.
    details[1]!.next({ first_name: 'Rafael' });
    expect(told).toEqual([['guests']]);

    user.become({ login: 'rafael', status: GetInfoStatus.logged });
    details[2]!.error(new Error('offline'));
    // Without details the player still gets a chat, only without a name. The one script has served
    // every build.
    expect([told, scripts().length]).toEqual([[['players']], 1]);
  });

  it('is asked for again after its script has failed', () => {
    const agent = begin();
    finishScript('error');
    // The failed element is gone from the page, which lets the second `begin` add a new one.
    expect([agent.isVisible$.value, scripts().length]).toEqual([false, 0]);
    begin();
    finishScript('load');
    expect(agent.isVisible$.value).toBe(true);
  });

  it('tells the operator who opens it', () => {
    const log = 'http://localhost/op/providers/addCustomLog';
    const http = TestBed.inject(HttpTestingController);
    vi.spyOn(console, 'log').mockReturnValue();
    const agent = begin();
    agent.openChatWidget();
    // No provider and no button yet, so there is nothing to open and nothing to report.
    http.expectNone(log);

    document.cookie = 'LaUserDetails_x=1';
    finishScript('load');
    agent.openChatWidget();
    const { request } = http.expectOne(log);
    // Removed before the expectation, so that a failure there doesn't leave the cookie to other
    // tests.
    document.cookie = 'LaUserDetails_x=; max-age=0';
    // The details are JSON, then percent-encoded: `{` becomes `%7B`, and `ã` the two bytes
    // `%C3%A3`. `appVersion` is left undefined outside the mobile app.
    expect(request.body).toEqual({
      cookies: ['LaUserDetails_x=1'],
      date: expect.stringMatching(/^\w{3}, \d{2} \w{3} \d{4} \d{2}:\d{2}:\d{2} GMT$/),
      isLoggedIn: undefined,
      deviceType: 'web',
      logVersion: 'v1',
      userDetails: '%7B%22name%22%3A%22Jo%C3%A3o%22%7D',
      appVersion: undefined,
    });
  });
});
