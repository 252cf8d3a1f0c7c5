import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { FullscreenService } from './fullscreen.service';
import { OrientationService } from './orientation.service';

interface Device {
  readonly lock?: boolean;
  readonly fullScreen?: boolean;
  /** Whether the phone app has a plug-in for full screen, and whether that one works. */
  readonly immersive?: boolean;
}

/** Stands for the device; the list names what it was asked to do. */
function start({ lock, fullScreen, immersive }: Device): string[] {
  const steps: string[] = [];
  const step = (name: string) => async () => void steps.push(name);
  const orientation = { type: 'portrait-primary', lock: async (to: string) => void steps.push(to) };
  vi.stubGlobal('screen', { orientation: lock ? orientation : undefined });
  Object.assign(document, { fullscreenEnabled: fullScreen, fullscreenElement: null });
  Object.assign(document.body, { requestFullscreen: step('full screen') });
  if (immersive !== undefined) {
    window.phoneBridge = {
      immersiveScreen: {
        isSupported: async () => true,
        isImmersiveModeSupported: async () => immersive,
        immersiveMode: step('no bars'),
        showSystemUI: step('bars'),
      },
    };
  }
  return steps;
}

describe('full screen', () => {
  afterEach(() => {
    vi.unstubAllGlobals();
    delete window.phoneBridge;
  });

  it.each<[string, Device, boolean]>([
    ['a phone browser', { lock: true, fullScreen: true }, true],
    ['a browser without a lock', { fullScreen: true }, false],
    ['a browser without full screen', { lock: true }, false],
    ['an Android app', { lock: true, immersive: true }, true],
    ['an old Android app', { lock: true, immersive: false }, false],
  ])('is offered in %s: %o, %s', async (_, device, offered) => {
    start(device);
    expect(await firstValueFrom(TestBed.inject(FullscreenService).isFullscreenLockAvailable$)).toBe(offered);
  });

  it.each<[Device, string[]]>([
    [{ lock: true }, ['full screen', 'landscape', 'portrait']],
    [{ lock: true, immersive: true }, ['no bars', 'landscape', 'bars', 'portrait']],
    [{ lock: true, immersive: false }, ['landscape', 'portrait']],
  ])('turns the screen of %o: %s', async (device, expected) => {
    const steps = start(device);
    const fullscreen = TestBed.inject(FullscreenService);
    await fullscreen.toggleFullscreen(true);
    expect(TestBed.inject(OrientationService).orientation$.value).toBe('landscape');
    await fullscreen.toggleFullscreen(false);
    expect(steps).toEqual(expected);
  });

  it('tells its caller of a device that has no lock', async () => {
    start({});
    await expect(TestBed.inject(FullscreenService).goFullscreen()).rejects.toThrow();
    expect(TestBed.inject(OrientationService).orientation$.value).toBe('portrait');
  });
});
