import { Observable } from 'rxjs';

/** In milliseconds: a list without any height shall not begin again at once. */
const SHORTEST_TIME = 1000;

export interface CrawlPath {
  /** Up and down, unless it is "x". */
  readonly axis?: 'x' | 'y';
  /** In pixels, from where the element stands by itself. */
  readonly from: number;
  readonly to: number;
  /** Pixels a second. */
  readonly speed: number;
}

/**
 * Moves the element along its path, and completes when it has passed. It stays at the end of the path until it is moved
 * again. Endless movement measures each round anew:
 *
 *     defer(() => crawl(list, { from: screen.clientHeight, to: -list.offsetHeight, speed: 85 })).pipe(repeat())
 */
export function crawl(element: HTMLElement, { axis = 'y', from, to, speed }: CrawlPath): Observable<void> {
  return new Observable((subscriber) => {
    const at = (distance: number): string => `translate${axis.toUpperCase()}(${distance}px)`;
    element.style.transform = at(to);
    const duration = Math.max((Math.abs(to - from) / speed) * 1000, SHORTEST_TIME);
    const animation = element.animate({ transform: [at(from), at(to)] }, duration);
    animation.onfinish = () => {
      subscriber.next();
      subscriber.complete();
    };
    return () => animation.cancel();
  });
}
