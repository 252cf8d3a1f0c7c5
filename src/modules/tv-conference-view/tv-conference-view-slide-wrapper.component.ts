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
import { watchSizes } from '@modules/shared/helpers/watch-sizes';
import { TvMatchesListComponent } from '@modules/tv-matches-list/tv-matches-list.component';
import { crawl } from '@modules/tv-shared/crawl';
import { TvConferenceViewService } from '@modules/tv-shared/tv-conference-view.service';
import { concat, ignoreElements, interval, map, merge, Observable, of, repeat, startWith, switchMap } from 'rxjs';

/** Pixels a second. */
const SLIDE_SPEED = 85;
/** In milliseconds. */
const CHECK_CHANGE_GROUP_INTERVAL_TIME = 250;
/** How far below the middle of the screen a sport is being read, in pixels. */
const BELOW_MIDDLE = 40;

/** The sports of the list, from its top on. */
interface Layout {
  readonly ids: readonly unknown[];
  /** Where each one ends, in pixels from the top of the list. */
  readonly ends: readonly number[];
  readonly height: number;
}

/** What stands at the line where the list is being read: a sport, and how much of it has passed. */
interface Place {
  readonly index: number;
  readonly id: unknown;
  readonly offset: number;
}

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

  /** None while the list stands still. */
  private layout?: Layout;

  constructor() {
    const whileShown = takeUntilDestroyed<number>();
    afterNextRender(() => {
      const { tvMatchesListDomChangeSubject$ } = this.service;
      merge(tvMatchesListDomChangeSubject$, watchSizes(this.list().elementRef.nativeElement, this.screen))
        .pipe(
          // Where it stands is lost with the movement.
          map(() => this.findPlace()),
          switchMap((place) => this.begin(place)),
          whileShown,
        )
        .subscribe((index) => this.service.changeGroup(index));
    });
  }

  private get line(): number {
    return this.screen.clientHeight / 2 + BELOW_MIDDLE;
  }

  private findPlace(): Place | undefined {
    if (!this.layout) {
      return undefined;
    }
    const { ids, ends, height } = this.layout;
    const passed = (this.line - positionOf(this.slide().nativeElement)) % height;
    const index = ends.filter((end) => end <= passed).length;
    return { index, id: ids[index], offset: passed - (ends[index - 1] ?? 0) };
  }

  /**
   * Measures the list and moves it on from that place, or from its first sport. Gives the index of the sport that is
   * being read.
   */
  private begin(place?: Place): Observable<number> {
    const slide = this.slide().nativeElement;
    const list = this.list();
    const { offsetHeight: height, offsetTop: top } = list.elementRef.nativeElement;
    const { clientHeight: screenHeight } = this.screen;
    this.service.groups.set(list.groups());
    this.animate.set(height > screenHeight);
    if (height <= screenHeight) {
      this.layout = undefined;
      slide.style.transform = '';
      return of(0);
    }

    const { line } = this;
    const ends = list
      .mainScreenSegments()
      .map(({ nativeElement: block }) => block.offsetTop + block.offsetHeight - top);
    this.layout = { ids: list.groups().map(({ id }) => id), ends, height };
    const start = line - (place ? passedBefore(place, this.layout) : 0);
    const moveFrom = (from: number) => crawl(slide, { from, to: () => -height, speed: SLIDE_SPEED });
    return merge(
      concat(moveFrom(start > 0 ? start - height : start), moveFrom(0).pipe(repeat())).pipe(ignoreElements()),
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

/** How much of the list has passed when that place is at the line. The next sport takes the place of one that has gone. */
function passedBefore({ index, id, offset }: Place, { ids, ends }: Layout): number {
  const known = ids.indexOf(id);
  const start = ends[(known < 0 ? index : known) - 1] ?? 0;
  return known < 0 ? start : Math.min(start + offset, ends[known]! - 1);
}

/** How far the element has been moved down, in pixels. */
function positionOf(element: Element): number {
  return new DOMMatrixReadOnly(getComputedStyle(element).transform).m42;
}
