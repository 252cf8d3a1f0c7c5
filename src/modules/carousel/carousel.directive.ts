import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input, Renderer2 } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { wantsLessMotion } from '@modules/shared/helpers/wants-less-motion';
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { distinctUntilChanged, EMPTY, map, merge, Observable, skip, startWith } from 'rxjs';
import { CarouselDirection } from './carousel-direction.enum';
import { CarouselEngine } from './carousel-engine';

/** Makes a carousel of its element. The first child holds the cells, which stand side by side in it. */
@Directive({ selector: '[carousel]' })
export class CarouselDirective {
  /** The cells at each change. */
  readonly cellElements$ = input.required<Observable<readonly HTMLElement[]>>();
  /** How long a move takes, in milliseconds. Read once, like the rest. */
  readonly speed = input(250);
  /** How long a cell rests before the next one comes by itself. */
  readonly autoPlayInterval = input(3000);
  readonly swipeEmitter = input<Observable<CarouselDirection>>(EMPTY);

  private readonly viewport = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly renderer = inject(Renderer2);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isAppActive$ = inject(VisibilityService).isAppActive();
  private cells: readonly HTMLElement[] = [];

  constructor() {
    afterNextRender(() => this.begin());
  }

  private begin(): void {
    const speed = wantsLessMotion() ? 1 : this.speed();
    const engine = new CarouselEngine(this.renderer, speed, this.autoPlayInterval());
    const follow = <Value>(source$: Observable<Value>, handle: (value: Value) => void) =>
      source$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(handle);
    const rebuild = () => engine.rebuild(this.viewport, this.viewport.firstElementChild as HTMLElement, this.cells);

    follow(this.cellElements$(), (cells) => {
      this.cells = cells;
      rebuild();
    });
    // It has none as long as the start screen hides the page.
    const width$ = watchSizes(this.viewport).pipe(
      map(() => this.viewport.clientWidth),
      startWith(this.viewport.clientWidth),
      distinctUntilChanged(),
      skip(1),
    );
    follow(merge(width$, this.isAppActive$.pipe(skip(1), distinctUntilChanged())), rebuild);
    follow(this.isAppActive$, (isActive) => {
      if (!isActive) {
        engine.stop();
      }
    });
    follow(this.swipeEmitter(), (direction) => {
      if (direction === CarouselDirection.RIGHT_TO_LEFT) {
        engine.navNext();
      } else {
        engine.navPrev();
      }
    });
    this.destroyRef.onDestroy(() => engine.destroy());
  }
}
