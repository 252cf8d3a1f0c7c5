/*
 * Exercises both ways of talking to another application: JSON messages between windows, and
 * streams handed over as objects. Real events are dispatched on the window, which runs listeners
 * synchronously, so results can be checked on the next line. The window is shared by all the
 * tests, so each one takes its listeners and globals off again.
 */
import { Subject, of } from 'rxjs';
import { ExternalCommunicationAbstract } from './external-communication.abstract';
import { fromInterop } from './from-interop';
import { AppInteropStream } from './interop-sb34-stream';
import { vo4Helpers } from './vo4-helpers';

class ResizablePage extends ExternalCommunicationAbstract {
  readonly heights: unknown[] = [];
  /**
   * Carries the prefix but is no function, so the action "Margin" finds a member that must not be
   * called.
   */
  readonly externalMargin = 10;

  externalResize(data: unknown): void {
    this.heights.push(data);
  }
}

describe('ExternalCommunicationAbstract', () => {
  let page: ResizablePage;
  const receive = (data: unknown, origin = location.origin): void => {
    window.dispatchEvent(new MessageEvent('message', { data, origin }));
  };

  beforeEach(() => (page = new ResizablePage()));
  // The constructor already listens on the window, so a page left behind would go on receiving
  // later messages.
  afterEach(() => page.removeListener());

  it('runs the method that an action names, with its data', () => {
    receive(page.prepareMessage('Resize', { height: 300 }));
    expect(page.heights).toEqual([{ height: 300 }]);

    page.removeListener();
    receive(page.prepareMessage('Resize', { height: 400 }));
    expect(page.heights).toHaveLength(1);
  });

  // The origin defaults to the page's own, so the rows without a third entry pass that check and
  // fail at a later one. 'null' is valid JSON that `Object()` turns into an empty record, and the
  // empty text is dropped before parsing.
  it.each([
    ['another origin', '{"action":"Resize"}', 'http://other.example'],
    ['another port', '{"action":"Resize"}', `${location.protocol}//${location.hostname}:1`],
    ['another case', '{"action":"resize"}'],
    ['a member that is no method', '{"action":"Margin"}'],
    ['an object in place of text', { action: 'Resize' }],
    ['text that is no JSON', 'Resize'],
    ['JSON without an object', 'null'],
    ['no data', ''],
  ])('ignores a message with %s', (_, data, origin?) => {
    // An exception in a listener doesn't reach the caller of `dispatchEvent`; it is reported as an
    // "error" event on the window.
    const failed = vi.fn();
    window.addEventListener('error', failed);
    receive(data, origin);
    window.removeEventListener('error', failed);
    expect(page.heights).toEqual([]);
    expect(failed).not.toHaveBeenCalled();
  });

  it('sends only to its own origin', () => {
    const target = { postMessage: vi.fn() };
    page.sendMessage(target as unknown as Window, 'loaded', {});
    expect(target.postMessage).toHaveBeenCalledWith('{"action":"loaded","data":{}}', location.origin);
  });
});

describe('streams shared with the embedding application', () => {
  it('pass on values, errors and the end, and lose only the listener that leaves', () => {
    const source = new Subject<number>();
    const hostStream = AppInteropStream.fromRx(source);
    const first: unknown[] = [];
    const second: unknown[] = [];
    const leaving = fromInterop(hostStream).subscribe((value) => first.push(value));
    fromInterop(hostStream).subscribe({ next: (value) => second.push(value), complete: () => second.push('end') });

    source.next(1);
    // Unsubscribing removes only this listener's handle: 1 reaches both, while 2 and the end reach
    // the second alone.
    leaving.unsubscribe();
    source.next(2);
    source.complete();

    expect(first).toEqual([1]);
    expect(second).toEqual([1, 2, 'end']);

    const failing = new AppInteropStream<number>();
    const onError = vi.fn();
    fromInterop(failing).subscribe({ error: onError });
    failing.addError('broken');
    expect(onError).toHaveBeenCalledWith('broken');
  });

  it('accept nobody once they are closed', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    // `of(1)` emits and completes while `fromRx` is still subscribing, so the stream is closed
    // before anybody can listen.
    const closed = AppInteropStream.fromRx(of(1));
    expect(closed.listen(vi.fn(), vi.fn(), vi.fn())).toBeUndefined();
    expect(warn).toHaveBeenCalledWith('INTEROP IS STOPPED', closed);
    warn.mockRestore();
  });

  it('are announced once, whether they stand already or come later', () => {
    const ready = vi.fn();
    vo4Helpers().subscribe(ready);
    // `vo4` isn't set yet, so the helper waits for the event, and `take(1)` ignores the second
    // one.
    expect(ready).not.toHaveBeenCalled();
    window.dispatchEvent(new Event('vo4IsReady'));
    window.dispatchEvent(new Event('vo4IsReady'));
    expect(ready).toHaveBeenCalledTimes(1);

    window.vo4 = { navigateTo$$: new AppInteropStream<string>() };
    // With `navigateTo$$` in place it emits at once, without an event, which brings the count to
    // 2.
    vo4Helpers().subscribe(ready);
    expect(ready).toHaveBeenCalledTimes(2);
    delete window.vo4;
  });
});
