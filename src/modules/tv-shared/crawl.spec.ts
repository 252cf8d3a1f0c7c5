/*
 * Drives `crawl` with a mock in place of the browser's animations, which the tests end or resize
 * by hand. They pin down that the duration is the way divided by the speed, and that the end is
 * measured anew in each round and on each change of size.
 */
import { defer, repeat } from 'rxjs';
import { crawl } from './crawl';

describe('crawl', () => {
  // Filled by the default mock in the order of the calls, so a test can finish or inspect a
  // certain round.
  const animations: { onfinish?: () => void; cancel: () => void }[] = [];
  const animate = vi.fn((..._: unknown[]) => {
    const animation = { cancel: vi.fn() };
    animations.push(animation);
    return animation;
  });
  const element = Object.assign(document.createElement('div'), { animate }) as unknown as HTMLElement;

  it('moves at its speed, rests at the end, and measures each round anew', () => {
    let height = 620;
    const passed = vi.fn();
    const rounds = defer(() => crawl(element, { from: 1080, to: () => -height, speed: 85 }))
      .pipe(repeat())
      .subscribe(passed);
    // From 1080 to -620 are 1700 pixels, which take 20 seconds at 85 a second.
    expect(animate).toHaveBeenLastCalledWith({ transform: ['translateY(1080px)', 'translateY(-620px)'] }, 20_000);
    // The end position is set as a style from the start, so the element stays there when the
    // animation is over.
    expect(element.style.transform).toBe('translateY(-620px)');

    height = 0;
    // Finishing the first round makes `repeat` subscribe again, which measures the new height:
    // 1080 pixels take about 12.7 seconds.
    animations[0]!.onfinish!();
    expect(passed).toHaveBeenCalledOnce();
    expect(animate).toHaveBeenCalledTimes(2);
    expect(animate.mock.lastCall?.[1]).toBeCloseTo(12_705.9, 1);
    rounds.unsubscribe();
    expect(animations[1]!.cancel).toHaveBeenCalled();
  });

  it('ends later, from where it stands, when it has grown on its way', () => {
    let height = 620;
    let resize = (): void => undefined;
    // Keeps the observer's callback, so the test can report a change of size itself.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        readonly disconnect = vi.fn();
        readonly observe = vi.fn();
        constructor(callback: () => void) {
          resize = callback;
        }
      },
    );
    const effect = { setKeyframes: vi.fn(), updateTiming: vi.fn() };
    animate.mockReturnValueOnce({ cancel: vi.fn(), effect } as never);
    crawl(element, { from: 1080, to: () => -height, speed: 85 }).subscribe();
    height = 790;
    resize();
    // The way is now 1870 pixels, hence 22 seconds in all. The running animation is changed
    // instead of begun again.
    expect(effect.setKeyframes).toHaveBeenCalledWith({ transform: ['translateY(1080px)', 'translateY(-790px)'] });
    expect(effect.updateTiming).toHaveBeenCalledWith({ duration: 22_000 });
    vi.unstubAllGlobals();
  });

  it('takes its time where there is no way to go', () => {
    crawl(element, { axis: 'x', from: 0, to: () => 0, speed: 100 }).subscribe();
    // No way at all still takes a second, so repeated rounds do not follow each other without a
    // pause.
    expect(animate.mock.lastCall).toEqual([{ transform: ['translateX(0px)', 'translateX(0px)'] }, 1000]);
  });
});
