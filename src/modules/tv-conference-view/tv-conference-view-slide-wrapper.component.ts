import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TvMatchesListComponent } from '@modules/tv-matches-list/tv-matches-list.component';
import { crawl } from '@modules/tv-shared/crawl';
import { TvConferenceViewService } from '@modules/tv-shared/tv-conference-view.service';
import { watchSizes } from '@modules/tv-shared/watch-sizes';
import { concat, ignoreElements, interval, map, merge, Observable, of, repeat, startWith, switchMap } from 'rxjs';

/** Pixels a second. */
const SLIDE_SPEED = 85;
/** In milliseconds. */
const CHECK_CHANGE_GROUP_INTERVAL_TIME = 250;
/** How far below the middle of the screen a sport is being read, in pixels. */
const BELOW_MIDDLE = 40;

/**
 * The live matches of the conference view. A list that is higher than the screen moves up without end: a copy follows
 * it, until the list takes the copy's place.
 */
@Component({
  selector: 'div[tv-conference-view-slide-wrapper]',
  imports: [TvMatchesListComponent],
  template: `
    <div #slide class="will-change-transform">
      <div #list tv-matches-list class="tv-matches-list" live></div>
      @if (animate()) {
        <div tv-matches-list class="tv-matches-list" live [copyOf]="list"></div>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvConferenceViewSlideWrapperComponent {
  private readonly service = inject(TvConferenceViewService);
  private readonly screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.closest('.main-screen')!;
  private readonly slide = viewChild.required<ElementRef<HTMLElement>>('slide');
  private readonly list = viewChild.required<TvMatchesListComponent>('list');

  /** Whether the list is higher than the screen. */
  protected readonly animate = signal(false);

  constructor() {
    const whileShown = takeUntilDestroyed<number>();
    afterNextRender(() => {
      const { tvMatchesListDomChangeSubject$ } = this.service;
      merge(tvMatchesListDomChangeSubject$, watchSizes(this.list().elementRef.nativeElement, this.screen))
        .pipe(
          switchMap(() => this.begin()),
          whileShown,
        )
        .subscribe((index) => this.service.changeGroup(index));
    });
  }

  /** Measures the list and moves it from its first sport on. Gives the place of the sport that is being read. */
  private begin(): Observable<number> {
    const slide = this.slide().nativeElement;
    const list = this.list();
    const { offsetHeight: height, offsetTop: top } = list.elementRef.nativeElement;
    const { clientHeight: screenHeight } = this.screen;
    this.service.groups.set(list.groups());
    this.animate.set(height > screenHeight);
    if (height <= screenHeight) {
      slide.style.transform = '';
      return of(0);
    }

    const line = screenHeight / 2 + BELOW_MIDDLE;
    const ends = list
      .mainScreenSegments()
      .map(({ nativeElement: block }) => block.offsetTop + block.offsetHeight - top);
    const moveFrom = (from: number) => crawl(slide, { from, to: () => -height, speed: SLIDE_SPEED });
    return merge(
      concat(moveFrom(line - height), moveFrom(0).pipe(repeat())).pipe(ignoreElements()),
      interval(CHECK_CHANGE_GROUP_INTERVAL_TIME).pipe(
        startWith(0),
        map(() => {
          const passed = Math.round(line - positionOf(slide)) % height;
          return ends.filter((end) => end <= passed).length;
        }),
      ),
    );
  }
}

/** How far the element has been moved down, in pixels. */
function positionOf(element: Element): number {
  return new DOMMatrixReadOnly(getComputedStyle(element).transform).m42;
}
