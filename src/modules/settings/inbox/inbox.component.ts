import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { InboxService } from '@modules/inbox/inbox.service';
import { plainText } from '@modules/inbox/plain-text';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { combineLatest, filter, map, skip, startWith, withLatestFrom } from 'rxjs';

const MESSAGES_PER_PAGE = 10;

/** The operator's messages, a page at a time. */
@Component({
  selector: 'inbox',
  imports: [LoadStateComponent, RouterLink],
  providers: [Loader],
  templateUrl: './inbox.component.html',
  styleUrl: './inbox.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxComponent {
  private readonly inbox = inject(InboxService);
  private readonly loader = inject(Loader);

  /** The wanted one. */
  protected readonly page = signal(1);
  /** Again after a dialog above the list has deleted a message. */
  private readonly page$ = combineLatest([
    toObservable(this.page),
    this.inbox.getShouldReloadMessages().pipe(startWith(undefined)),
  ]).pipe(map(([page]) => page));
  private readonly answer = toSignal(this.loader.follow((page) => this.load(page), this.page$));
  private readonly isOutdated = toSignal(this.loader.isOutdated$);
  protected readonly messages = computed(() =>
    this.isOutdated()
      ? undefined
      : this.answer()?.results.map((message) => ({ ...message, summary: plainText(message.text) })),
  );
  protected readonly currentPage = computed(() => this.answer()?.page);
  protected readonly pagination = computed(() => {
    const data = this.answer()?.pagination;
    return data && data.messagesCount > MESSAGES_PER_PAGE ? data : undefined;
  });

  constructor() {
    const pageScroll = inject(PageScrollManagerService);
    // The button for the next page stands below the messages.
    toObservable(this.currentPage)
      .pipe(filter(isDefined), skip(1), takeUntilDestroyed())
      .subscribe(() => pageScroll.scrollToTop());
  }

  protected openPage(page: number | null): void {
    if (page) {
      this.page.set(page);
    }
  }

  /**
   * The header loads messages, too: the page bar has to belong to this list. A page that has lost its last message is
   * no answer: the one before it takes its place.
   */
  private load(page: number) {
    return this.inbox.getInboxMessages(page).pipe(
      withLatestFrom(this.inbox.getPaginationData(), ({ results }, pagination) => ({ page, results, pagination })),
      filter(({ results }) => {
        const isGone = page > 1 && results.length === 0;
        if (isGone) {
          this.page.set(page - 1);
        }
        return !isGone;
      }),
    );
  }
}
