/*
 * Runs the script service against the test page's own document. The service puts script elements
 * in the head, and the tests play the browser by sending load or error events to them by hand, so
 * they decide when and in which order each load ends. Scripts with an address wait for such an
 * event; the live chat consists of text and settles without one.
 */
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { ScriptService } from './script.service';

describe('named scripts', () => {
  let service: ScriptService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: AuthorizationService, useValue: { getDetailsUrl: () => 'http://localhost/details/' } }],
    });
    service = TestBed.inject(ScriptService);
  });
  // The helpers below search the whole document, so an element left over would be counted or found
  // by the next test.
  afterEach(() => document.querySelectorAll('script').forEach((script) => script.remove()));

  const script = (name: string) => document.querySelector<HTMLScriptElement>(`script[src$="/${name}.js"]`)!;
  const finish = (name: string, event = 'load') => script(name).dispatchEvent(new Event(event));

  it('load side by side, each once and from its first address, and can be asked for again when they failed', async () => {
    for (const name of ['a', 'b', 'c']) {
      service.addScript(name, `https://widgets.example/${name}.js`);
      service.addScript(name, 'https://widgets.example/other.js');
    }
    // The second call asks for b while it is still loading and gets the same pending promise,
    // hence three elements and not four.
    const answers = [service.load('a', 'b', 'c'), service.load('b')];
    expect(document.querySelectorAll('script')).toHaveLength(3);
    // They end in the order c, b, a, yet the answers keep the order of the names.
    finish('c', 'error');
    finish('b');
    finish('a');
    const [a, b] = ['a', 'b'].map((name) => ({ script: name, loaded: true, status: 'Loaded' }));
    expect(await Promise.all(answers)).toEqual([[a, b, { script: 'c', loaded: false, status: 'Error' }], [b]]);

    // The failure removed c's element and cleared its pending promise, so this inserts a new one
    // at once, and the next line can find it. Script a answers without any element.
    const again = service.load('a', 'c');
    finish('c');
    expect((await again).map(({ status }) => status)).toEqual(['Already Loaded', 'Loaded']);
    await expect(service.load('unknown')).rejects.toThrow('unknown');
  });

  it("hold each brand's live chat from the start", async () => {
    // The script runs as soon as it stands in the page, and would go on listening in the tests that follow.
    const listen = vi.spyOn(document, 'addEventListener').mockReturnValue();
    // Awaited without a load event: an entry with a text resolves as soon as its element is in the
    // head.
    expect(await service.load('liveAgentMobile-Tessaro')).toMatchObject([{ loaded: true, status: 'Loaded' }]);
    const text = document.querySelector('script')?.text;
    expect(['sandbox-3', 'sandbox-4', 'http://localhost/details/'].filter((part) => !text?.includes(part))).toEqual([]);
    expect(listen).toHaveBeenCalledWith('isLoggedIn', expect.anything());
    listen.mockRestore();
  });
});
