/*
 * Tests the three parts of paging: the entries of a page bar, the bar that keeps its page in the
 * address, and the service that folds pages into groups. The bar runs inside a small host
 * component behind a real router, so the tests change the address or the host's signals and then
 * read the address, the emitted pages and the active entry.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { pageEntries } from './page-entries';
import { PaginationQueryParamsComponent } from './pagination-query-params.component';
import { PaginationService } from './pagination.service';

describe('pageEntries', () => {
  // On the first or last page, a bar of more than three pages shows two neighbours instead of one:
  // page 10 of 10 brings 8 and 9, while page 1 of 3 brings only 2.
  it.each([
    [0, 1, ''],
    [1, 1, '1'],
    [2, 1, '1 2'],
    [3, 1, '1 2 … 3'],
    [3, 2, '1 2 3'],
    [4, 1, '1 2 3 … 4'],
    [5, 3, '1 … 2 3 4 … 5'],
    [10, 10, '1 … 8 9 10'],
    [10, 9, '1 … 8 9 10'],
    [10, 5, '1 … 4 5 6 … 10'],
  ])('of %i pages at page %i are "%s"', (total, current, expected) => {
    expect(
      pageEntries(total, current)
        .map((page) => page ?? '…')
        .join(' '),
    ).toBe(expected);
  });
});

/**
 * Two bars share one address under different parameters, which shows that neither overwrites the
 * other's page. The first has ceil(61 / 20) = 4 pages, the second 30 / 10 = 3.
 */
@Component({
  imports: [PaginationQueryParamsComponent],
  template: `
    <pagination-query-params
      [itemsCount]="count()"
      [itemsPerPage]="20"
      [isOutdated]="isOutdated()"
      [disableScroll]="true"
      (pageChange)="pages.push($event)"
    />
    <pagination-query-params paramsName="other-page" [itemsCount]="30" [itemsPerPage]="10" />
  `,
})
class List {
  readonly count = signal<number | undefined>(61);
  readonly isOutdated = signal(false);
  readonly pages: number[] = [];
}

describe('PaginationQueryParamsComponent', () => {
  const preventScroll = vi.fn();

  async function open(address: string) {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'br', component: List }]),
        { provide: PageScrollManagerService, useValue: { preventScroll } },
      ],
    });
    const harness = await RouterTestingHarness.create();
    const list = await harness.navigateByUrl(address, List);
    const element = harness.routeNativeElement!;
    // The index counts the list items of both bars together, those of the first bar first. An item
    // without a button is passed over, so pressing it does nothing.
    const press = async (index: number) => {
      element.querySelectorAll('li')[index]!.querySelector('button')?.click();
      await harness.fixture.whenStable();
    };
    const active = () => element.querySelector('.is-active')?.textContent?.trim();
    return { harness, list, element, press, active, router: TestBed.inject(Router) };
  }

  it('keeps the page in the address beside the other parameters', async () => {
    const { list, press, active, router } = await open('/br?filter=won');
    expect(list.pages).toEqual([1]);
    await press(0);
    await press(4);
    expect(router.url).toBe('/br?filter=won');
    await press(2);
    expect(router.url).toBe('/br?filter=won&page=2');
    await press(3);
    expect(router.url).toBe('/br?filter=won&page=3');
    expect(active()).toBe('3');
    // Only the two presses that chose a page count; setPage returns before this call when the page
    // is out of range.
    expect(preventScroll).toHaveBeenCalledTimes(2);

    await router.navigateByUrl('/br?page=3&filter=lost');
    // The filter has changed but the page is still 3, so nothing is emitted again.
    expect(list.pages).toEqual([1, 2, 3]);
  });

  it('leads from a page beyond the end of its list to the last one', async () => {
    const { harness, list, active, router } = await open('/br?page=7&other-page=5');
    await harness.fixture.whenStable();
    // The correction waits for an animation frame and then navigates, so the address is polled.
    // Each bar replaces only its own parameter: 7 becomes 4, and 5 becomes 3.
    await vi.waitFor(() => expect(router.url).toBe('/br?page=4&other-page=3'));
    // The page beyond the end is emitted as the address names it, before the corrected one
    // follows.
    expect([list.pages, active()]).toEqual([[7, 4], '4']);

    // The count may be that of another list, or unknown.
    list.isOutdated.set(true);
    // 20 items make one page, so page 4 is beyond the end and only the outdated flag holds the
    // correction back.
    list.count.set(20);
    await harness.fixture.whenStable();
    expect(router.url).toBe('/br?page=4&other-page=3');
    // An unknown count gives 0 pages, and without a last page there is nowhere to lead, even with
    // the flag off.
    list.count.set(undefined);
    list.isOutdated.set(false);
    await harness.fixture.whenStable();
    expect(router.url).toBe('/br?page=4&other-page=3');
    // Now the count is known and current: ceil(21 / 20) = 2, so page 4 gives way to 2.
    list.count.set(21);
    await vi.waitFor(() => expect(router.url).toBe('/br?page=2&other-page=3'));
  });

  it('takes a page that is no number for the first', async () => {
    const { list } = await open('/br?page=abc');
    expect(list.pages).toEqual([1]);
  });
});

describe('PaginationService', () => {
  // Page 4 is not above 20 / 2, so the left group starts at 4 - 3 = 1 and the right one holds only
  // the last page, 19. Page 15 turns this round, with the right group starting at 12.
  it.each([
    [4, [0, 1, 2, 3, 4], 1, [0], 19],
    [15, [0], 0, [0, 1, 2, 3, 4], 12],
    [19, [0], 0, [0, 1, 2, 3, 4], 15],
  ])('folds 20 pages around page %i', (page, pagesLeft, leftOffset, pagesRight, rightOffset) => {
    const service = TestBed.inject(PaginationService);
    const messages: string[] = [];
    service.getMessage().subscribe((message) => messages.push(message));
    // A fraction counts as a further page, so this makes 20 pages with indexes 0 to 19.
    service.setPages(19.2);
    service.setPage(page);
    // Index 20 is just past the end: it must leave the state as it was and send no second message.
    service.setPage(20);
    expect(service).toMatchObject({ currentPage: page, pagesLeft, leftOffset, pagesRight, rightOffset });
    expect(messages).toEqual([String(page)]);
  });
});
