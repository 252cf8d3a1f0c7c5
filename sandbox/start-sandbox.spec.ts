import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WebSocket } from 'ws';
import { Sandbox, startSandbox } from './start-sandbox';

let sandbox: Sandbox;

beforeEach(async () => {
  const app = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(app, 'index.html'), '<title>Korvano</title>');
  await writeFile(join(app, 'main-32AS7I56.js'), 'start()');
  await writeFile(join(app, 'base.css'), 'a {}');
  sandbox = await startSandbox({ port: 0, app });
});

afterEach(() => sandbox.stop());

/** One browser: it keeps its cookies and sends its kind of device. */
class Browser {
  readonly cookies = new Map<string, string>();

  async ask(path: string, init: RequestInit = {}): Promise<Response> {
    const cookie = [...this.cookies].map(([name, value]) => `${name}=${value}`).join('; ');
    const headers = { device: 'mobile', cookie, ...(init.headers as Record<string, string>) };
    const response = await fetch(sandbox.address + path, { ...init, headers });
    for (const [pair = ''] of response.headers.getSetCookie().map((line) => line.split(';'))) {
      const [name = '', value = ''] = pair.split('=');
      this.cookies.set(name, value);
    }
    return response;
  }

  async json(path: string): Promise<Record<string, unknown>> {
    return (await (await this.ask(path)).json()) as Record<string, unknown>;
  }
}

function control(method: string, path: string, body: unknown = {}): Promise<Response> {
  return fetch(`${sandbox.address}/sandbox/${path}`, {
    method,
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
}

describe('the app behind the sandbox', () => {
  it.each([
    ['/', 200, 'no-store', 'Korvano'],
    ['/br/configura%C3%A7%C3%B5es/?a=b', 200, 'no-store', 'Korvano'],
    ['/main-32AS7I56.js', 200, 'public, max-age=31536000, immutable', 'start()'],
    ['/base.css?css_version=3', 200, 'no-store', 'a {}'],
    ['/chunk-GONE1234.js', 404, null, 'nothing'],
  ])('answers %s with %i', async (path, status, caching, text) => {
    const response = await fetch(sandbox.address + path);

    expect(response.status).toBe(status);
    expect(response.headers.get('cache-control')).toBe(caching);
    expect(await response.text()).toContain(text);
  });

  it('says plainly that its port is taken', async () => {
    const port = Number(new URL(sandbox.address).port);

    await expect(startSandbox({ port })).rejects.toThrow(`Port ${port} is taken`);
  });

  it('reports what no service knows', async () => {
    expect((await fetch(`${sandbox.address}/op/nobody/`)).status).toBe(404);
    expect(sandbox.unknownRequests).toEqual(['GET /op/nobody/']);
  });
});

describe('the accounts', () => {
  it('give the same anti-forgery token in the page and in the user information', async () => {
    const browser = new Browser();
    await browser.ask('/br/');
    const info = await browser.json('/op/user/user/info/');

    expect(info).toEqual({ status: 'not_logged', country_ip: 'BR', csrf_token: browser.cookies.get('csrftoken') });
  });

  it('know who has signed in, and only in that browser', async () => {
    const browser = new Browser();
    await browser.ask('/sandbox/session', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ login: 'rafael', info: { accept_new_terms: true } }),
    });

    expect(await browser.json('/op/user/user/info/')).toMatchObject({
      status: 'logged',
      login: 'rafael',
      accept_new_terms: true,
    });
    expect(await new Browser().json('/op/user/user/check-session/')).toEqual({ status: 'not_logged' });

    await browser.ask('/sandbox/session', { method: 'DELETE' });
    expect(await browser.json('/op/user/user/check-session/')).toEqual({ status: 'not_logged' });
  });
});

describe('the content service', () => {
  it.each([
    ['br/json/mobile-cms-routes.json', 200],
    ['en/json/web-faq.json?country=br', 200],
    ['br/json/e-sports-data.json?country=br', 200],
    ['br/json/mobile-faq.json', 400],
    ['br/json/faq.json?country=br', 404],
    ['br/json/mobile-e-sports-data.json?country=br', 404],
    ['pl/json/mobile-faq.json?country=br', 404],
    ['pages/nada.json', 404],
  ])('answers %s with %i', async (path, status) => {
    expect((await new Browser().ask(`/op/content/${path}`)).status).toBe(status);
  });

  it('holds the content and the script of every page that it adds to the app', async () => {
    const browser = new Browser();
    const routes = await browser.ask('/op/content/br/json/mobile-cms-routes.json');
    for (const { urlToFetch } of (await routes.json()) as { urlToFetch: string }[]) {
      const page = await browser.json(urlToFetch.replace(sandbox.address, ''));
      expect(page['content']).toContain('<h2>');
      for (const script of page['scripts'] as string[]) {
        expect((await fetch(script)).headers.get('content-type')).toContain('javascript');
      }
    }
  });
});

describe('the controls', () => {
  it('let the next answers fail, then the usual ones come again', async () => {
    const address = `${sandbox.address}/op/remote-config`;
    await control('POST', 'answers', { address, status: 503, body: { detail: 'later' }, times: 2 });
    await control('POST', 'answers', { address, delay: 50 });
    const answers = [await fetch(address), await fetch(address), await fetch(address)];

    expect(answers.map(({ status }) => status)).toEqual([503, 503, 200]);
    expect(await answers[0]?.json()).toEqual({ detail: 'later' });
  });

  it('leave a request without an answer', async () => {
    const address = `${sandbox.address}/br/`;
    await control('POST', 'answers', { address, hang: true });

    await expect(fetch(address, { signal: AbortSignal.timeout(200) })).rejects.toThrow('timeout');
    expect((await fetch(address)).status).toBe(200);
  });

  it('tell what was asked', async () => {
    await new Browser().ask('/op/user/user/logout/', { method: 'POST', body: new URLSearchParams({ a: 'b' }) });
    const form = new FormData();
    form.set('login', 'marina');
    await new Browser().ask('/op/user/user/login/', { method: 'POST', body: form });

    expect(await (await fetch(`${sandbox.address}/sandbox/requests?address=/op/user/`)).json()).toMatchObject({
      count: 2,
      requests: [
        { method: 'POST', address: '/op/user/user/logout/', headers: { device: 'mobile' }, body: { a: 'b' } },
        { body: { login: 'marina' } },
      ],
    });
  });

  it('replace a content file and the remote values', async () => {
    await control('PUT', 'content/mobile-cms-routes', [{ path: 'nova' }]);
    await control('PUT', 'remote-config', { a_text: 'x', a_record: { enabled: true } });

    const routes = await fetch(`${sandbox.address}/op/content/br/json/mobile-cms-routes.json`);
    expect(await routes.json()).toEqual([{ path: 'nova' }]);
    const values = await fetch(`${sandbox.address}/op/remote-config`);
    expect(await values.json()).toEqual({ a_text: 'x', a_record: '{"enabled":true}' });
  });
});

describe('the websockets', () => {
  async function open(name: string): Promise<WebSocket> {
    const socket = new WebSocket(`${sandbox.address.replace('http', 'ws')}/op/sockets/${name}?language=pt`);
    await new Promise((resolve) => socket.once('open', resolve));
    return socket;
  }
  const closeCode = (socket: WebSocket): Promise<number> => new Promise((resolve) => socket.once('close', resolve));

  it('end with or without a close frame', async () => {
    const [offer, classic] = [await open('offer'), await open('classic')];
    const codes = Promise.all([closeCode(offer), closeCode(classic)]);
    await control('POST', 'sockets/drop', { address: '/op/sockets/offer', clean: true });
    await control('POST', 'sockets/drop', { address: '/op/sockets/classic' });

    expect(await codes).toEqual([1000, 1006]);
    expect(await (await fetch(`${sandbox.address}/sandbox/sockets`)).json()).toEqual([]);
  });

  it('remember what the app wants to hear of', async () => {
    const socket = await open('offer');
    const message = (action: string, id: string): string =>
      JSON.stringify({ action, channel: 'markets', params: { filter: { match_id: id } } });
    socket.send(message('subscribe', 'm:1'));
    socket.send(message('subscribe', 'm:2'));
    socket.send(message('unsubscribe', 'm:1'));
    socket.send('not JSON');
    const pong = new Promise((resolve) => socket.once('message', (data) => resolve(String(data))));
    socket.send(JSON.stringify({ action: 'ping' }));

    expect(await pong).toBe('{"action":"pong"}');
    expect(await (await fetch(`${sandbox.address}/sandbox/sockets`)).json()).toEqual([
      { address: '/op/sockets/offer?language=pt', subscriptions: ['markets_m:2'] },
    ]);
  });
});
