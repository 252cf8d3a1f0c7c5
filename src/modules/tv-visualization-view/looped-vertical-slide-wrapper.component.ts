import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { crawl } from '@modules/tv-shared/crawl';
import { defer, EMPTY, finalize, Observable, repeat, switchMap } from 'rxjs';

/** Pixels a second: half as fast as the lists that have the whole screen. */
const SPEED = 42.5;

/** Lets a list that is higher than its room move up without end. */
@Component({
  selector: 'div[looped-vertical-slide-wrapper]',
  imports: [NgTemplateOutlet],
  template: `
    <div #slide class="will-change-transform">
      <div #copy><ng-container [ngTemplateOutlet]="list()" /></div>
      @if (way() > 0) {
        <div><ng-container [ngTemplateOutlet]="list()" /></div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoopedVerticalSlideWrapperComponent {
  readonly list = input.required<TemplateRef<unknown>>();

  /** The height of the list; nothing while all of it can be seen. Another list, or another number of rows, begins anew. */
  protected readonly way = signal(0);

  private readonly room = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly slide = viewChild.required<ElementRef<HTMLElement>>('slide');
  private readonly copy = viewChild.required<ElementRef<HTMLElement>>('copy');

  constructor() {
    const observer = new ResizeObserver(() => {
      const height = this.copy().nativeElement.offsetHeight;
      this.way.set(height > this.room.clientHeight ? height : 0);
    });
    afterNextRender(() => {
      observer.observe(this.room);
      observer.observe(this.copy().nativeElement);
    });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    toObservable(this.way)
      .pipe(
        switchMap((way) => (way > 0 ? this.move(way) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** By one copy, again and again: the jump back can't be seen. */
  private move(way: number): Observable<void> {
    const slide = this.slide().nativeElement;
    return defer(() => crawl(slide, { from: 0, to: -way, speed: SPEED })).pipe(
      repeat(),
      finalize(() => (slide.style.transform = '')),
    );
  }
}
