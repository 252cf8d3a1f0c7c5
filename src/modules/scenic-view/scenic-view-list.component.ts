/*
 * Lists the matches from its own store in a strip that scrolls sideways. The store is told once
 * what to follow; its answer then passes the time filter and the conditions for being watched.
 * Until an answer is there the load state stands in the strip's place. The scroll directive
 * reports which ends are reached, and that decides which arrows are drawn.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ScrollMaximumDirective } from '@modules/shared/directives/scroll-maximum.directive';
import { DragableHorizontalScrollDirective } from '@modules/shared/sb-controls/dragable-horizontal-scroll.directive';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { ScenicViewListItemComponent } from './scenic-view-list-item.component';

/** The live matches that can be watched. Those that begin meanwhile join them with the next answer. */
@Component({
  selector: 'scenic-view-list',
  imports: [
    DragableHorizontalScrollDirective,
    LoadStateComponent,
    ScenicViewListItemComponent,
    ScrollMaximumDirective,
    ZvkIconComponent,
  ],
  template: `
    @if (matches(); as shown) {
      <div #strip class="strip" dragableHorizontalScroll (scrollMaximum)="ends.set($event)">
        @for (match of shown; track match.id) {
          <scenic-view-list-item [match]="match" />
        }
      </div>
      @if (!ends()?.maxLeft) {
        <button type="button" class="btn-icon arrow" aria-label="Anteriores" (click)="move(strip, -1)">
          <zvk-icon name="arrow-left" />
        </button>
      }
      @if (!ends()?.maxRight) {
        <button type="button" class="btn-icon arrow is-right" aria-label="Próximas" (click)="move(strip, 1)">
          <zvk-icon name="arrow-right" />
        </button>
      }
    } @else {
      <load-state />
    }
  `,
  styleUrl: './scenic-view-list.component.scss',
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewListComponent {
  private readonly list = inject(MatchesListStore);
  private readonly timeFilters = inject(TimeFiltersService);
  private readonly timeFilter = toSignal(this.timeFilters.filter$);

  /** Nothing until the first answer. */
  readonly matches = computed(() => {
    // The value is not used. Reading it makes the list compute again whenever the time filter
    // emits, even if filterMatches itself reads no signal.
    this.timeFilter();
    const matches = this.list.matches();
    // Undefined passes through and keeps the load state on screen. An empty array counts as an
    // answer, so it draws a strip without items.
    return (
      matches &&
      this.timeFilters
        .filterMatches(matches)
        .filter(({ isVisible, isLive, livescoreproId }) => isVisible && isLive && livescoreproId)
    );
  });
  /**
   * Until the directive first reports, neither end counts as reached and both arrows are drawn.
   */
  protected readonly ends = signal<ScrollEnds | undefined>(undefined);

  constructor() {
    // Turns down whatever is offered through admits, which leaves new matches to the next answer.
    this.list.follow(() => ({ isLive: true, parentId: 1, admits: () => false }));
  }

  /** By one match. */
  protected move(strip: Element, direction: number): void {
    // The first item's width stands for all of them: at 300 pixels, a direction of -1 scrolls by
    // -300. An empty strip gives 0 and stays where it is. The browser stops at the ends by itself.
    strip.scrollBy({ left: direction * (strip.firstElementChild?.clientWidth ?? 0), behavior: 'smooth' });
  }
}
