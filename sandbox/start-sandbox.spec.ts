/*
 * Tests a whole sandbox over HTTP and websockets: how it serves the built app, its content, the
 * controls by which tests steer it, and how its sockets open and end. Before each test a tiny app
 * is written to a new temporary folder and a sandbox started on a free port, so plans, settings
 * and recorded requests don't leak from one test into the next. Most tests first set something up
 * through a control, then ask as the app would and compare the answer.
 */
import { once } from 'node:events';
import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { WebSocket } from 'ws';
import { Sandbox, startSandbox } from './start-sandbox';
import { Browser } from './testing/browser';

let sandbox: Sandbox;
let browser: Browser;

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const app = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(app, 'index.html'), '<title>Korvano</title>');
  await writeFile(join(app, 'main-32AS7I56.js'), 'start()');
  // The compressed twin lies beside the plain file, and is sent to those who accept "br".
  await writeFile(join(app, 'main-32AS7I56.js.br'), brotliCompressSync('start()'));
  await writeFile(join(app, 'base.css'), 'a {}');
  sandbox = await startSandbox({ port: 0, app });
  browser = new Browser(sandbox.address);
});

afterEach(() => sandbox.stop());

describe('the app behind the sandbox', () => {
  // A path without a file gets index.html, so that the app can route it, but a missing script gets
  // 404 instead of a page. Only the file with a hash in its name may be kept, for 31536000 seconds
  // or 365 days: its content can't change under the same name, while base.css can.
  it.each([
    ['/', 200, 'no-store', 'Korvano'],
    ['/br/configura%C3%A7%C3%B5es/?a=b', 200, 'no-store', 'Korvano'],
    ['/main-32AS7I56.js', 200, 'public, max-age=31536000, immutable', 'start()'],
    ['/base.css?css_version=3', 200, 'no-store', 'a {}'],
    ['/chunk-GONE1234.js', 404, null, 'nothing'],
  ])('answers %s with %i', async (path, status, caching, text) => {
    const response = await browser.ask(path);

    expect(response.status).toBe(status);
    expect(response.headers.get('cache-control')).toBe(caching);
    expect(await response.text()).toContain(text);
  });

  it('sends a file as the build has compressed it, and keeps it for as long', async () => {
    const response = await browser.ask('/main-32AS7I56.js', { headers: { 'accept-encoding': 'br' } });
    const { headers } = response;

    // The length is that of the compressed bytes, although text() returns them unpacked.
    expect([headers.get('content-length'), await response.text()]).toEqual([
      `${brotliCompressSync('start()').length}`,
      'start()',
    ]);
    // The type must be that of the script, not of the ".br" file that was read.
    expect([headers.get('content-type'), headers.get('cache-control')]).toEqual([
      expect.stringMatching('javascript'),
      'public, max-age=31536000, immutable',
    ]);
  });

  // Any port and a subdomain of localhost will do, but the third case shows that a host which
  // merely begins with "localhost" won't.
  it.each([
    ['http://localhost:3000', true],
    ['http://classic.localhost:4200', true],
    ['http://localhost.example', false],
    ['https://elsewhere.example', false],
  ])('lets pages of %s ask: %s', async (origin, isAdmitted) => {
    const { headers } = await browser.ask('/op/remote-config', { headers: { origin } });

    expect(headers.get('access-control-allow-origin')).toBe(isAdmitted ? origin : null);
  });

  it('says plainly that its port is taken', async () => {
    // The sandbox from beforeEach holds this port, so a second one can't listen there.
    const port = Number(new URL(sandbox.address).port);

    await expect(startSandbox({ port })).rejects.toThrow(`Port ${port} is taken`);
  });

  it('reports what no service knows', async () => {
    expect((await browser.ask('/op/nobody/')).status).toBe(404);
    expect(sandbox.unknownRequests).toEqual(['GET /op/nobody/']);
  });
});

describe('the content service', () => {
  // Near misses are told apart: the FAQ needs a prefix such as "web-" and a country, e-sports-data
  // must have no prefix, and the routes do without a country. A missing country gives 400, an
  // unknown file or language 404.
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
    expect((await browser.ask(`/op/content/${path}`)).status).toBe(status);
  });

  it('holds the content and the script of every page that it adds to the app', async () => {
    // Following the list of routes, rather than fixed names, catches a route that points to
    // content or scripts which aren't served.
    const routes = await browser.json<{ urlToFetch: string }[]>('/op/content/br/json/mobile-cms-routes.json');
    for (const { urlToFetch } of routes) {
      const { content, scripts } = await browser.json<{ content: string; scripts: string[] }>(urlToFetch);
      expect(content).toContain('<h1>');
      for (const script of scripts) {
        expect((await browser.ask(script)).headers.get('content-type')).toContain('javascript');
      }
    }
  });
});

describe('the controls', () => {
  it('let the next answers fail, then the usual ones come again', async () => {
    const address = `${sandbox.address}/op/remote-config`;
    await browser.control('POST', 'answers', { address, status: 503, body: { detail: 'later' }, times: 2 });
    // This plan sets a delay but no status, so after the two failures the third answer is the
    // usual 200.
    await browser.control('POST', 'answers', { address, delay: 50 });
    const answers = [await browser.ask(address), await browser.ask(address), await browser.ask(address)];

    expect(answers.map(({ status }) => status)).toEqual([503, 503, 200]);
    expect(await answers[0]?.json()).toEqual({ detail: 'later' });
  });

  it('concern one method, and the answer alone when the request is carried out first', async () => {
    // The address covers check-session as well as logout; the method that is added below keeps the
    // plan for the logout alone.
    const plan = (answer: object) => browser.control('POST', 'answers', { address: '/op/user/user/', ...answer });
    const isSignedIn = async () => (await browser.json('/op/user/user/check-session/'))['status'] === 'logged';
    const signOut = () => browser.post('/op/user/user/logout/');

    // With "first" the user is signed out although the answer fails; with "never", or a plain
    // status, the request has no effect. A cut answer still delivers its status, and fails only
    // while its text is read.
    for (const { answer, outcome, isCarriedOut } of [
      { answer: { carriedOut: 'first', status: 502, body: 'x' }, outcome: 502, isCarriedOut: true },
      { answer: { carriedOut: 'first', cut: 5 }, outcome: 'broken', isCarriedOut: true },
      { answer: { carriedOut: 'never', cut: 5 }, outcome: 'broken', isCarriedOut: false },
      { answer: { status: 502 }, outcome: 502, isCarriedOut: false },
    ]) {
      // The round before may have signed the user out, so each one starts with a new session.
      await browser.control('POST', 'session');
      await browser.json('/op/user/user/info/');
      await plan({ ...answer, method: 'POST' });
      // This GET goes below the planned address and must not use up the plan, which is for POST.
      expect(await isSignedIn()).toBe(true);
      // Without the beginning of an answer a browser would repeat the request by itself.
      const response = await signOut();
      expect(
        await response.text().then(
          () => response.status,
          () => 'broken',
        ),
      ).toBe(outcome);
      expect(await isSignedIn()).toBe(!isCarriedOut);
    }
    // One logout for each of the four rounds: a higher count would mean that a broken request had
    // been repeated.
    expect(await browser.json('/sandbox/requests?address=/op/user/&method=POST')).toMatchObject({ count: 4 });
  });

  it('leave requests without an answer until they are released', async () => {
    await browser.control('POST', 'answers', { address: '/br/', hang: true });
    await browser.control('POST', 'answers', { address: '/op/remote-config', hang: true, status: 503 });
    await browser.control('POST', 'answers', { address: '/op/sockets/offer', hang: true });

    const statuses: number[] = [];
    // The requests are started but not awaited, since they can't end before the release; each
    // notes its status when it does.
    const answers = ['/br/', '/op/remote-config'].map(async (path) => statuses.push((await browser.ask(path)).status));
    const socket = new WebSocket(`${sandbox.address.replace('http', 'ws')}/op/sockets/offer?language=pt`);
    const opened = once(socket, 'open');
    // All three must have reached the sandbox first. Otherwise the empty list of statuses would
    // prove nothing, and the release could come too early for them.
    await expect.poll(() => browser.json('/sandbox/requests')).toMatchObject({ count: 3 });
    expect([statuses, socket.readyState]).toEqual([[], WebSocket.CONNECTING]);

    // This plan hasn't met its request when the release comes. The request is then answered at
    // once, but still with the planned 404 instead of the file.
    await browser.control('POST', 'answers', { address: '/base.css', hang: true, status: 404 });
    await browser.control('POST', 'answers/release');
    await Promise.all(answers);
    // Sorted, because the two answers may arrive in either order.
    expect(statuses.sort()).toEqual([200, 503]);
    expect((await browser.ask('/base.css')).status).toBe(404);
    await opened;
    // The ping shows that the socket works after its late opening, not just that it opened.
    socket.send('{"action":"ping"}');
    expect(String((await once(socket, 'message'))[0])).toBe('{"action":"pong"}');
  });

  it('tell what was asked', async () => {
    const form = new FormData();
    form.set('login', 'marina');
    await browser.post('/op/user/user/logout/', { a: 'b' });
    await browser.ask('/op/user/user/info/', { method: 'POST', body: form });

    // Both kinds of body, JSON and form, are recorded as plain objects.
    expect(await browser.json('/sandbox/requests?address=/op/user/')).toMatchObject({
      count: 2,
      requests: [
        { method: 'POST', address: '/op/user/user/logout/', headers: { device: 'mobile' }, body: { a: 'b' } },
        { body: { login: 'marina' } },
      ],
    });
  });

  it('replace a content file, the remote values, and single settings', async () => {
    // PATCH merges deeply: the stake changes, while the payout beside it and the other settings
    // keep their values.
    const answer = await browser.control('PATCH', 'settings', { tax: { stake: 0.12 } });
    expect(await answer.json()).toMatchObject({
      tax: { stake: 0.12, payout: { threshold: 2280 } },
      oddsFormat: 'decimal',
    });
    await browser.control('PUT', 'content/mobile-cms-routes', [{ path: 'nova' }]);
    // PUT replaces the whole, so nothing but these two values comes back. The app receives a
    // record as JSON text, not as an object.
    await browser.control('PUT', 'remote-config', { a_text: 'x', a_record: { enabled: true } });

    expect(await browser.json('/op/content/br/json/mobile-cms-routes.json')).toEqual([{ path: 'nova' }]);
    expect(await browser.json('/op/remote-config')).toEqual({ a_text: 'x', a_record: '{"enabled":true}' });
  });
});

describe('the websockets', () => {
  async function open(name: string): Promise<WebSocket> {
    const socket = new WebSocket(`${sandbox.address.replace('http', 'ws')}/op/sockets/${name}?language=pt`);
    // once() rejects when the socket emits an error, which is how a refused handshake makes open()
    // fail.
    await once(socket, 'open');
    return socket;
  }
  const closeCode = async (socket: WebSocket): Promise<number> => (await once(socket, 'close'))[0];

  it('end with or without a close frame', async () => {
    const [offer, classic] = [await open('offer'), await open('classic')];
    // Listening starts before the drop, or a close event could pass unnoticed.
    const codes = Promise.all([closeCode(offer), closeCode(classic)]);
    await browser.control('POST', 'sockets/drop', { address: '/op/sockets/offer', clean: true });
    await browser.control('POST', 'sockets/drop', { address: '/op/sockets/classic' });

    // 1000 is the code in the operator's close frame; 1006 is what a client reports by itself when
    // the connection ends without one.
    expect(await codes).toEqual([1000, 1006]);
    expect(await browser.json('/sandbox/sockets')).toEqual([]);
  });

  it('are refused like any other request when a test says so', async () => {
    await browser.control('POST', 'answers', { address: '/op/sockets/offer', status: 503 });

    await expect(open('offer')).rejects.toThrow('503');
    // The plan was good for one request, so the second attempt succeeds.
    expect((await open('offer')).readyState).toBe(WebSocket.OPEN);
  });

  it('remember what the app wants to hear of', async () => {
    const socket = await open('offer');
    const message = (action: string, id: string): string =>
      JSON.stringify({ action, channel: 'markets', params: { filter: { match_id: id } } });
    socket.send(message('subscribe', 'm:1'));
    socket.send(message('subscribe', 'm:2'));
    socket.send(message('unsubscribe', 'm:1'));
    socket.send('not JSON');
    // Subscriptions and refusals get no reply, so the first message to arrive is the pong, and by
    // then the four messages before the ping have been handled.
    const answer = once(socket, 'message');
    socket.send(JSON.stringify({ action: 'ping' }));

    expect(String((await answer)[0])).toBe('{"action":"pong"}');
    // Five were received, the ping and the refused text included; only the subscription that
    // wasn't given up is left.
    expect(await browser.json('/sandbox/sockets')).toEqual([
      { address: '/op/sockets/offer?language=pt', subscriptions: ['markets_m:2'], received: 5, refused: ['not JSON'] },
    ]);
  });
});
