import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';
import { AssetsSrcDirective } from '../assets-src/assets-src.directive';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { pageEntries } from './page-entries';

/** The page bar under a list. The page lives in the address, so that reloads and the back button keep it. */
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
    void this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { [this.paramsName()]: page },
      queryParamsHandling: 'merge',
    });
    if (this.disableScroll()) {
      this.pageScroll.preventScroll();
    }
  }
}
