import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { SbSelectComponent } from '@modules/shared/sb-controls/sb-select.component';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { DocumentsEverificationComponent } from './documents-everification.component';
import { ScriptService } from './script.service';

const widgets = ['VDDocument', 'VDAlive'] as const;
/**
 * The component strips the head of the address, so a test finds the bare name in what is sent.
 */
const image = (name: string) => `data:image/jpeg;base64,${name}`;

/** The widgets that run, each with its settings. */
const running = new Map<string, Record<string, unknown>>();

/**
 * Puts the widgets on the global object, after which the component finds them ready. The factory
 * returns a function that takes the settings, just as the camera calls it.
 */
function loadSdk(): void {
  for (const widget of widgets) {
    vi.stubGlobal(`make${widget}Widget`, () => (settings: Record<string, unknown>) => running.set(widget, settings));
    vi.stubGlobal(`destroy${widget}Widget`, () => {
      // The real one tells it, too.
      if (running.delete(widget)) {
        tell(`${widget}_unmounted`);
      }
    });
  }
}

/**
 * After the camera has closed there is no target any more, and the event is then simply dropped.
 */
function tell(event: string, detail?: unknown): void {
  document.querySelector('#sdk-target')?.dispatchEvent(new CustomEvent(event, { detail }));
}

/**
 * Renders the component and waits for the load that its constructor starts. By default that load
 * installs the widgets; a test passes its own function to let it fail.
 */
async function open(status = 'required', load = async () => loadSdk()) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideEdition({ environment: { trubioScriptsUls: { vdd: '/vdd.js', vda: '/vda.js', cv: '/cv.js' } } }),
      provideUser(new TestUser().become({ country_ip: 'BR' })),
      { provide: ScriptService, useValue: { addScript: vi.fn(), load: vi.fn(load) } },
    ],
  });
  const fixture = TestBed.createComponent(DocumentsEverificationComponent);
  fixture.componentRef.setInput('status', status);
  fixture.autoDetectChanges();
  // The async variant also lets promises settle between timers, and the tick then renders what the
  // signals hold.
  const pass = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    TestBed.tick();
  };
  await pass(0);
  const text = () => fixture.nativeElement.textContent as string;
  const choose = (type: string) =>
    (fixture.debugElement.query(By.directive(SbSelectComponent)).componentInstance as SbSelectComponent).selectOption(
      type,
      1,
    );
  const start = async (type?: string) => {
    if (type) {
      choose(type);
    }
    fixture.nativeElement.querySelector('.btn--main').click();
    await pass(0);
  };
  return { fixture, pass, text, start, http: TestBed.inject(HttpTestingController) };
}

describe('the proof of identity by camera', () => {
  beforeEach(() => {
    // Only the timers and the date are faked; whatever is not in this list goes on as usual.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    vi.spyOn(console, 'info').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterEach(() => {
    vi.useRealTimers();
    // Takes the widgets away again, so that the next test doesn't start with them already loaded.
    vi.unstubAllGlobals();
    running.clear();
  });

  // Each row holds the document, the photos in the order they are told, the pages expected, and
  // the settings expected. The identity card is photographed twice, so only pictures 3 and 4 may
  // be sent.
  it.each([
    ['Passport', ['obverse:1'], [['Passport.jpeg', '1', '']], { passport: ['Passport'] }],
    [
      'IdentityCard',
      ['obverse:1', 'reverse:2', 'obverse:3', 'reverse:4'],
      [
        ['IdentityCard-front.jpeg', '3', 'FRONT'],
        ['IdentityCard-back.jpeg', '4', 'BACK'],
      ],
      { documents: ['BR'] },
    ],
  ])('sends the pages of the document "%s", a face, and that it is alive', async (type, photos, pages, settings) => {
    const { fixture, pass, text, start, http } = await open();
    await start(type);
    await pass(5000);
    expect(running.get('VDDocument')).toMatchObject({ targetSelector: '#sdk-target', ...settings });
    photos
      .map((photo) => photo.split(':'))
      .forEach(([side, name]) => tell(`VDDocument_${side}Detection`, image(name!)));
    // The widget ends by itself, which releases the pages kept so far. The camera then destroys
    // it, and that is why only VDAlive runs after the pause.
    tell('VDDocument_unmounted');
    await pass(5000);
    expect([...running.keys()]).toEqual(['VDAlive']);
    tell('VDAlive_faceDetection', { image: image('5'), image_alive: image('6') });
    tell('VDAlive_unmounted');
    await pass(0);

    expect([running.size, document.querySelector('#sdk-container')]).toEqual([0, null]);
    expect(text()).toContain('Enviando suas fotos…');
    const sent = http.expectOne(({ url }) => url.endsWith('api/check-trubio/'));
    expect(sent.request.headers.get('Content-Type')).toBe('application/json');
    expect(JSON.parse(String(sent.request.serializeBody()))).toEqual([
      { Pages: pages.map(([Filename, ImageBase64, Tag]) => ({ Filename, ImageBase64, Tag })), document_type: type },
      { document_type: 'Face', Filename: 'face.jpeg', ImageBase64: '5' },
      { document_type: 'ProofOfLife', Filename: 'alive.jpeg', ImageBase64: '6' },
    ]);

    // One row also stands for a refusal by the server, after which the button must still be there
    // for another try; after a success it must be gone.
    const isRefused = type === 'Passport';
    sent.flush({}, isRefused ? { status: 500, statusText: 'Error' } : {});
    TestBed.tick();
    expect(text()).toContain(isRefused ? 'Não foi possível enviar suas fotos.' : 'Suas fotos foram enviadas.');
    expect(!!fixture.nativeElement.querySelector('.btn--main')).toBe(isRefused);
  });

  /** What happens from the start on; then the user leaves. */
  const moments: Record<string, (pass: (time: number) => Promise<void>) => Promise<void>> = {
    'before the first widget': async (pass) => pass(4999),
    'while a document is photographed': async (pass) => {
      await pass(5000);
      tell('VDDocument_obverseDetection', image('1'));
    },
    'before the second widget': async (pass) => {
      await moments['while a document is photographed']!(pass);
      tell('VDDocument_unmounted');
      // One millisecond short of the pause, so the second widget hasn't started yet. The next
      // moment builds on this one and adds the last millisecond.
      await pass(4999);
    },
    'while the face is photographed': async (pass) => {
      await moments['before the second widget']!(pass);
      await pass(1);
      tell('VDAlive_faceDetection', {});
    },
  };
  it.each(Object.keys(moments))('leaves no camera on when the user ends it %s', async (moment) => {
    // Both ways must end alike: by the button on the camera, and by the destruction of the
    // component that holds it.
    for (const way of ['X', 'page']) {
      TestBed.resetTestingModule();
      const { fixture, pass, start, http } = await open();
      await start('Passport');
      await moments[moment]!(pass);
      if (way === 'X') {
        document.querySelector<HTMLElement>('#sdk-container-remove')!.click();
      } else {
        fixture.destroy();
      }
      // Far longer than both pauses together, so a timer left behind would have started a widget
      // by now.
      await pass(20_000);
      expect([running.size, document.querySelector('#sdk-container')]).toEqual([0, null]);
      http.expectNone(({ url }) => url.endsWith('api/check-trubio/'));
    }
  });

  // One page of two is no full set, so the chain ends without the face widget. The camera's
  // element stays open, since only the user closes it.
  it('goes no further without the back of a document', async () => {
    const { pass, start } = await open();
    await start('DrivingLicence');
    await pass(5000);
    tell('VDDocument_obverseDetection', image('1'));
    tell('VDDocument_unmounted');
    await pass(20_000);
    expect([running.size, !!document.querySelector('#sdk-container')]).toEqual([0, true]);
  });

  it('asks for the type of the document, and loads what could not load once more', async () => {
    let attempts = 0;
    // The first load comes from the constructor and the second from the start with a passport;
    // both leave the widgets missing. The start without a type loads nothing and isn't counted.
    // The third, from the last start, succeeds.
    const { text, start } = await open('required', async () => (++attempts > 2 ? loadSdk() : undefined));
    await start();
    expect(text()).toContain('Escolha o tipo de documento.');
    await start('Passport');
    expect([text().includes('Não foi possível carregar.'), document.querySelector('#sdk-container')]).toEqual([
      true,
      null,
    ]);
    // The passport is still chosen from before, so this click only has to load the scripts again.
    await start();
    expect([text().includes('Não foi possível carregar.'), !!document.querySelector('#sdk-container')]).toEqual([
      false,
      true,
    ]);
  });

  it('lists earlier checks, and starts none that nobody asks for', async () => {
    const { fixture, text } = await open('pending');
    const entry = { name: 'Passport', created: '2025-10-14 16:20', status: 'pending', status_display: 'em análise' };
    fixture.componentRef.setInput('data', [entry]);
    TestBed.tick();
    // The pattern leaves the time of day open, because it depends on the timezone in which the
    // test runs.
    expect(text()).toMatch(/Passport\s+terça-feira, 14 de outubro de 2025.*em análise/);
    expect(fixture.nativeElement.querySelector('.btn--main')).toBeNull();
  });
});
