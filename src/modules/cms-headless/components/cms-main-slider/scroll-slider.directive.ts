import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { wantsLessMotion } from '@modules/shared/helpers/wants-less-motion';
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import {
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  EMPTY,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  Observable,
  Subject,
  switchMap,
} from 'rxjs';

const ADVANCE_INTERVAL = 5000;
/** After so long without a scroll event a move has ended. */
const REST = 100;

type Side = 'previousElementSibling' | 'nextElementSibling';

/**
 * An endless strip: its children are a list of slides three times in a row. It begins in the middle, and returns there
 * from the same slide of the other copies, which nobody sees. It moves on by itself while it can be seen.
 */
@Directive({
  selector: '[sliderController]',
  host: {
    '(touchstart)': 'onTouchStart($event)',
    '(touchmove)': 'onTouchMove($event)',
    '(touchend)': 'onTouchEnd()',
    '(touchcancel)': 'isRunning$.next(true)',
  },
})
export class ScrollSliderDirective {
  /** The arrow back, and the arrow forth. */
  readonly manualControls = input<readonly (HTMLElement | undefined)[]>([]);

  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly isAppActive$ = inject(VisibilityService).isAppActive();

  private middle?: Element;
  private current?: Element;
  private startX = 0;
  private endX?: number;
  protected readonly isRunning$ = new Subject<boolean>();

  constructor() {
    afterNextRender(() => this.begin());
  }

  protected onTouchStart({ touches }: TouchEvent): void {
    this.startX = touches[0]!.clientX;
    this.endX = undefined;
    this.isRunning$.next(false);
  }

  protected onTouchMove({ touches }: TouchEvent): void {
    this.endX = touches[0]!.clientX;
  }

  /** After a mere tap the strip rests. */
  protected onTouchEnd(): void {
    if (this.endX !== undefined && this.endX !== this.startX) {
      this.moveByHand(this.endX > this.startX ? 'previousElementSibling' : 'nextElementSibling');
    }
  }

  private begin(): void {
    const { children } = this.strip;
    this.middle = children[Math.round(children.length / 2)];
    this.current = this.middle;

    const follow = <Value>(source$: Observable<Value>, handle: (value: Value) => void) =>
      source$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(handle);
    follow(this.width$(), () => this.show(this.current, 'instant'));
    follow(fromEvent(this.strip, 'scroll').pipe(debounceTime(REST)), () => this.returnToMiddle());

    const isWatched$ = combineLatest([this.isInView$(), this.isAppActive$]).pipe(
      map((conditions) => conditions.every(Boolean)),
      distinctUntilChanged(),
    );
    const advance$ = merge(isWatched$, this.isRunning$).pipe(
      switchMap((isRunning) => (isRunning ? interval(ADVANCE_INTERVAL) : EMPTY)),
      // Whoever has come here by the keyboard stays.
      filter(() => !this.strip.querySelector(':focus-visible')),
    );
    follow(advance$, () => this.move('nextElementSibling'));

    const [previous, next] = this.manualControls();
    follow(previous ? fromEvent(previous, 'click') : EMPTY, () => this.moveByHand('previousElementSibling'));
    follow(next ? fromEvent(next, 'click') : EMPTY, () => this.moveByHand('nextElementSibling'));
  }

  private moveByHand(side: Side): void {
    this.move(side);
    this.isRunning$.next(true);
  }

  private move(side: Side): void {
    this.returnToMiddle();
    this.show(this.current?.[side], wantsLessMotion() ? 'instant' : 'smooth');
  }

  private returnToMiddle(): void {
    if (this.current !== this.middle && this.current?.innerHTML === this.middle?.innerHTML) {
      this.show(this.middle, 'instant');
    }
  }

  private show(slide: Element | null | undefined, behavior: ScrollBehavior): void {
    if (!(slide instanceof HTMLElement)) {
      return;
    }
    this.current = slide;
    this.strip.scrollTo({ left: slide.offsetLeft - (this.strip.clientWidth - slide.offsetWidth) / 2, behavior });
    // The others can't be reached by the keyboard: the browser would scroll to them.
    for (const child of this.strip.children) {
      (child as HTMLElement).inert = child !== slide;
    }
  }

  /** At once, and whenever it changes. */
  private width$(): Observable<number> {
    return watchSizes(this.strip).pipe(
      map(() => this.strip.clientWidth),
      distinctUntilChanged(),
    );
  }

  private isInView$(): Observable<boolean> {
    return new Observable((subscriber) => {
      const observer = new IntersectionObserver((entries) => subscriber.next(entries.at(-1)!.isIntersecting));
      observer.observe(this.strip);
      return () => observer.disconnect();
    });
  }
}
