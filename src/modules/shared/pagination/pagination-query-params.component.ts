import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationBehaviorOptions, Router } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';
import { AssetsSrcDirective } from '../assets-src/assets-src.directive';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { pageEntries } from './page-entries';

/**
 * The page bar under a list. The page lives in the address, so that reloads and the back button keep it. An address
 * beyond the end of the list leads to its last page: entries go, also while nobody looks.
 */
@Component({
  selector: 'pagination-query-params',
  imports: [AssetsSrcDirective],
  templateUrl: './pagination-query-params.component.html',
  styleUrl: './pagination-query-params.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginationQueryParamsComponent implements OnInit {
  /** The query parameter that holds the page. */
  readonly paramsName = input('page');
  readonly itemsCount = input<number>();
  readonly itemsPerPage = input<number>();
  /** The count is that of another list: the one of this address is on its way, or could not load. */
  readonly isOutdated = input(false);
  /** Choosing a page leaves the scroll position as it is. */
  readonly disableScroll = input(false);
  /** The page that the address names, counted from 1, even where the list has fewer. */
  readonly pageChange = output<number>();

  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly pageScroll = inject(PageScrollManagerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly requestedPage = signal(1);

  protected readonly totalPages = computed(() => {
    const pages = Math.ceil((this.itemsCount() ?? 0) / (this.itemsPerPage() ?? 0));
    return Number.isFinite(pages) ? pages : 0;
  });
  protected readonly currentPage = computed(() => Math.max(1, Math.min(this.requestedPage(), this.totalPages())));
  protected readonly pages = computed(() => pageEntries(this.totalPages(), this.currentPage()));

  constructor() {
    effect((onCleanup) => {
      const lastPage = this.totalPages();
      const isBeyondEnd = lastPage > 0 && this.requestedPage() > lastPage && !this.isOutdated();
      // Never in place of a navigation: it leads away from here, or corrects the page of another list.
      if (isBeyondEnd && !this.router.currentNavigation()) {
        // A list that begins to load with the new address says so in the next frame.
        const frame = requestAnimationFrame(() => {
          this.pageScroll.preventScroll();
          this.openPage(lastPage, { replaceUrl: true });
        });
        onCleanup(() => cancelAnimationFrame(frame));
      }
    });
  }

  ngOnInit(): void {
    this.route.queryParamMap
      .pipe(
        map((params) => Number(params.get(this.paramsName()) || 1)),
        map((page) => (Number.isInteger(page) ? page : 1)),
        distinctUntilChanged(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((page) => {
        this.requestedPage.set(page);
        this.pageChange.emit(page);
      });
  }

  setPage(page: number): void {
    if (page < 1 || page > this.totalPages()) {
      return;
    }
    this.openPage(page);
    if (this.disableScroll()) {
      this.pageScroll.preventScroll();
    }
  }

  private openPage(page: number, extras: NavigationBehaviorOptions = {}): void {
    void this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { [this.paramsName()]: page },
      queryParamsHandling: 'merge',
      ...extras,
    });
  }
}
