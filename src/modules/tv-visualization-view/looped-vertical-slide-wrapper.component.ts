import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { crawl } from '@modules/tv-shared/crawl';
import { defer, distinctUntilChanged, EMPTY, finalize, map, Observable, repeat, switchMap, tap } from 'rxjs';

/** Pixels a second: half as fast as the lists that have the whole screen. */
const SPEED = 42.5;

/** Lets a list that is higher than its room move up without end. */
@Component({
  selector: 'div[looped-vertical-slide-wrapper]',
  imports: [NgTemplateOutlet],
  template: `
    <div #slide class="will-change-transform">
      <div #copy><ng-container [ngTemplateOutlet]="list()" /></div>
      @if (isLong()) {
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

  protected readonly isLong = signal(false);

  private readonly room = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly slide = viewChild.required<ElementRef<HTMLElement>>('slide');
  private readonly copy = viewChild.required<ElementRef<HTMLElement>>('copy');

  constructor() {
    const whileShown = takeUntilDestroyed<void>();
    afterNextRender(() => {
      const copy = this.copy().nativeElement;
      watchSizes(copy, this.room)
        .pipe(
          map(() => (copy.offsetHeight > this.room.clientHeight ? copy.offsetHeight : 0)),
          distinctUntilChanged(),
          tap((height) => this.isLong.set(height > 0)),
          switchMap((height) => (height > 0 ? this.move(height) : EMPTY)),
          whileShown,
        )
        .subscribe();
    });
  }

  /** By one copy, again and again: the jump back can't be seen. Another list, or another number of rows, begins anew. */
  private move(height: number): Observable<void> {
    const slide = this.slide().nativeElement;
    return defer(() => crawl(slide, { from: 0, to: () => -height, speed: SPEED })).pipe(
      repeat(),
      finalize(() => (slide.style.transform = '')),
    );
  }
}
