import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { Observable } from 'rxjs';

/** In milliseconds: a list without any height shall not begin again at once. */
const SHORTEST_TIME = 1000;

export interface CrawlPath {
  /** Up and down, unless it is "x". */
  readonly axis?: 'x' | 'y';
  /** In pixels, from where the element stands by itself. */
  readonly from: number;
  /** Measured anew when the element grows or shrinks on its way. */
  readonly to: () => number;
  /** Pixels a second. */
  readonly speed: number;
}

/**
 * Moves the element along its path, and completes when it has passed. It stays at the end of the path until it is moved
 * again. Endless movement measures each round anew:
 *
 *     defer(() => crawl(list, { from: screen.clientHeight, to: () => -list.offsetHeight, speed: 85 })).pipe(repeat())
 */
export function crawl(element: HTMLElement, { axis = 'y', from, to, speed }: CrawlPath): Observable<void> {
  return new Observable((subscriber) => {
    const at = (distance: number): string => `translate${axis.toUpperCase()}(${distance}px)`;
    const measure = () => {
      const end = to();
      element.style.transform = at(end);
      return {
        frames: { transform: [at(from), at(end)] },
        duration: Math.max((Math.abs(end - from) / speed) * 1000, SHORTEST_TIME),
      };
    };
    const { frames, duration } = measure();
    const animation = element.animate(frames, duration);
    animation.onfinish = () => {
      subscriber.next();
      subscriber.complete();
    };
    // At the same speed it stands where it stood: only the end has moved.
    const sizes = watchSizes(element).subscribe(() => {
      const { frames, duration } = measure();
      const effect = animation.effect as KeyframeEffect;
      effect.setKeyframes(frames);
      effect.updateTiming({ duration });
    });
    return () => {
      sizes.unsubscribe();
      animation.cancel();
    };
  });
}
