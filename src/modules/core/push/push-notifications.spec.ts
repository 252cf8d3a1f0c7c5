import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';
import { PushNotificationsRegisterService } from './push-notifications-register.service';
import { PushNotificationsService } from './push-notifications.service';
import { WEB_PUSH_CLIENT } from './web-push-client';

const navigateByUrl = vi.fn(async () => true);
const getToken = vi.fn(async () => 'token-1');

function start(locale = 'br') {
  const edition = new EnvironmentHelper();
  Object.assign(edition, { config: { ...edition.config, locale } });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: EnvironmentHelper, useValue: edition },
      { provide: Router, useValue: { navigateByUrl } },
      { provide: WEB_PUSH_CLIENT, useValue: { getToken } },
    ],
  });
  return { push: TestBed.inject(PushNotificationsService), register: TestBed.inject(PushNotificationsRegisterService) };
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockReturnValue();
  localStorage.clear();
});

describe('push messages in a browser', () => {
  const requestPermission = vi.fn(async () => 'granted');
  const postMessage = vi.fn();
  let worker: EventTarget & { controller?: object; ready: Promise<object> };

  beforeEach(() => {
    worker = Object.assign(new EventTarget(), { ready: Promise.resolve({}) });
    Object.assign(navigator, { serviceWorker: worker });
    vi.stubGlobal('Notification', { permission: 'default', requestPermission });
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    Reflect.deleteProperty(navigator, 'serviceWorker');
  });

  it.each([
    ['br', 'br'],
    ['sr', 'me'],
  ])('are available once a worker has taken over the page and knows its language (%s)', async (locale, sent) => {
    const { push } = start(locale);
    await Promise.resolve();
    expect(push.isAvailable$.value).toBe(false);
    worker.controller = { postMessage };
    worker.dispatchEvent(new Event('controllerchange'));
    await vi.waitUntil(() => push.isAvailable$.value);
    expect(postMessage).toHaveBeenCalledExactlyOnceWith({ action: 'INITIALIZE_FCM', locale: sent, firebaseConfig: {} });
  });

  const answer = async (registered: Promise<void>, status = 200) => {
    const http = TestBed.inject(HttpTestingController);
    const isRegistration = ({ url }: { url: string }) => url.endsWith('/api/notifications/register/');
    const [request] = await vi.waitUntil(() => {
      const requests = http.match(isRegistration);
      return requests.length > 0 && requests;
    });
    request!.flush('obrigado', { status, statusText: 'OK' });
    await registered;
    return request!.request.body;
  };

  it('register their token until the operator has it, and again when it changes', async () => {
    const { register } = start();
    expect(await answer(register.registerToken(), 500)).toBe('token=token-1');
    expect(await answer(register.registerToken())).toBe('token=token-1');
    await register.registerToken();
    TestBed.inject(HttpTestingController).verify();
    getToken.mockResolvedValue('token-2');
    expect(await answer(register.registerToken())).toBe('token=token-2');
    expect(localStorage.getItem('fcm_token')).toBe('token-2');
  });

  it('register nothing without the permission', async () => {
    const { push, register } = start();
    requestPermission.mockResolvedValue('denied');
    await expect(push.register()).rejects.toThrow('Unable to get permission to notify.');
    await register.registerToken();
    expect([push.permission$.value, getToken.mock.calls]).toEqual(['denied', []]);
    TestBed.inject(HttpTestingController).verify();
  });

  it('are reported when the user opens one, but lead nowhere', () => {
    const opened: PushNotification[] = [];
    const notification = { url: 'http://localhost/br/promocoes' };
    start().push.message$.subscribe((message) => opened.push(message));
    for (const data of [null, { action: 'OTHER', notification }, { action: 'PUSH_NOTIFICATION_CLICK', notification }]) {
      worker.dispatchEvent(new MessageEvent('message', { data }));
    }
    expect(opened).toEqual([notification]);
    expect(navigateByUrl).not.toHaveBeenCalled();
  });
});

describe('an opened push message in the phone app', () => {
  afterEach(() => delete window.phoneBridge);

  it.each([
    ['http://localhost/br/promocoes?utm=push#topo', '/br/promocoes', undefined],
    ['https://parceiro.example/oferta?id=1', undefined, 'https://parceiro.example/oferta?id=1'],
    ['http://localhost//parceiro.example/', undefined, undefined],
    ['javascript:alert(1)', undefined, undefined],
    ['/br/promocoes', undefined, undefined],
    [undefined, undefined, undefined],
  ])('with the address %s', (url, page, outsideAddress) => {
    const open = vi.fn();
    let openNotification!: (notification: PushNotification) => void;
    window.phoneBridge = {
      inAppBrowser: { open },
      pushMessages: {
        onBackgroundMessage: (handler) => (openNotification = handler),
        onForegroundMessage: () => undefined,
        requestPermission: async () => undefined,
        getToken: async () => 'phone',
        revokeToken: async () => undefined,
        setBadge: async () => undefined,
      },
    };
    expect(start().push.isAvailable$.value).toBe(true);
    openNotification({ url });
    expect(navigateByUrl.mock.calls).toEqual(page ? [[page]] : []);
    expect(open.mock.calls).toEqual(outsideAddress ? [[outsideAddress, '_system']] : []);
  });
});
