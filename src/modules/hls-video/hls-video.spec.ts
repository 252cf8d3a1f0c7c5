import { TestBed } from '@angular/core/testing';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { HlsVideoComponent } from './hls-video.component';

/** As on an iPhone, whose browser reads playlists by itself. */
describe('a live stream in a browser that needs no player', () => {
  /** Whether it was muted, for each time that it was to play. */
  let plays: boolean[];

  async function show(address: string | undefined, inputs: object = {}) {
    const fixture = TestBed.createComponent(HlsVideoComponent);
    const set = (changes: object) =>
      Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    set({ src: address, ...inputs });
    await fixture.whenStable();
    const video = (fixture.nativeElement as HTMLElement).querySelector('video')!;
    return { fixture, video, set };
  }

  beforeEach(() => {
    plays = [];
    vi.spyOn(HTMLMediaElement.prototype, 'canPlayType').mockReturnValue('maybe');
    vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(function (this: HTMLMediaElement) {
      plays.push(this.muted);
      return this.muted ? Promise.resolve() : Promise.reject(new DOMException('No press yet.', 'NotAllowedError'));
    });
    vi.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue();
  });
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.restoreAllMocks();
  });

  it.each([
    [undefined, [true]],
    [false, [false, true]],
  ])('plays without sound when the browser allows none, wanted muted: %s', async (muted, attempts) => {
    const { video } = await show('/stream/1', { muted, noFullscreen: true });
    await vi.waitFor(() => expect(video.getAttribute('src')).toBe('/stream/1'));
    video.dispatchEvent(new Event('loadedmetadata'));
    await vi.waitFor(() => expect(plays).toEqual(attempts));
    expect([video.muted, video.getAttribute('controlslist')]).toEqual([true, 'nofullscreen']);
  });

  it('follows its address, and ends with it', async () => {
    const { fixture, video, set } = await show('/stream/1');
    await vi.waitFor(() => expect(video.getAttribute('src')).toBe('/stream/1'));
    set({ src: '/stream/2' });
    await vi.waitFor(() => expect(video.getAttribute('src')).toBe('/stream/2'));
    set({ src: undefined });
    await fixture.whenStable();
    expect(video.hasAttribute('src')).toBe(false);
  });

  it('begins again when it has broken off, at the latest with the network, and as loud as before', async () => {
    const { fixture, video } = await show('/stream/1');
    await vi.waitFor(() => expect(video.getAttribute('src')).toBe('/stream/1'));
    video.muted = false;
    video.dispatchEvent(new Event('error'));
    expect(video.hasAttribute('src')).toBe(false);
    window.dispatchEvent(new Event('online'));
    expect(video.getAttribute('src')).toBe('/stream/1');
    video.dispatchEvent(new Event('loadedmetadata'));
    expect(plays).toEqual([false]);

    video.dispatchEvent(new Event('error'));
    fixture.destroy();
    window.dispatchEvent(new Event('online'));
    expect(video.hasAttribute('src')).toBe(false);
  });

  it('stays out of full screen where it must, except on the stream screen', async () => {
    const exitFullscreen = vi.fn(() => Promise.resolve());
    Object.assign(document, { exitFullscreen });
    Object.defineProperty(document, 'fullscreenElement', { value: document.body, configurable: true });
    const { video, set } = await show('/stream/1', { noFullscreen: true });
    const enter = () => video.dispatchEvent(new Event('mozfullscreenchange'));
    enter();
    expect(exitFullscreen).toHaveBeenCalledTimes(1);
    TestBed.inject(StreamScreenService).isViewActive = true;
    enter();
    TestBed.inject(StreamScreenService).isViewActive = false;
    set({ noFullscreen: false });
    enter();
    expect(exitFullscreen).toHaveBeenCalledTimes(1);
    Reflect.deleteProperty(document, 'fullscreenElement');
  });
});
