import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { BehaviorSubject, map, Observable, Subject, tap } from 'rxjs';
import { InboxMessage, InboxMessagesPage, InboxPaginationData } from './inbox-message';

const PAGINATION_ITEMS_PER_PAGE = 10;

/** The operator's messages to the signed-in user. */
@Injectable({ providedIn: 'root' })
export class InboxService {
  private readonly http = inject(HttpUserManagerService);
  private readonly url = userApiUrls().getMessages;

  private readonly paginationData$ = new BehaviorSubject<InboxPaginationData | null>(null);
  private readonly currentPage$ = new BehaviorSubject(1);
  private readonly inboxUnreadMessages$ = new BehaviorSubject(0);
  private readonly shouldReloadMessages$ = new Subject<void>();

  /** As the widget counts: without the messages that were opened from it since the last answer. */
  messagesUnreadCount = 0;

  getInboxMessages(page = 1): Observable<InboxMessagesPage> {
    return this.http.get<InboxMessagesPage>(this.url, { params: { full: 1, page } }).pipe(
      tap((answer) => {
        this.inboxUnreadMessages$.next(answer.unread_count);
        this.currentPage$.next(page);
        this.paginationData$.next(this.createPaginateData(answer));
      }),
    );
  }

  /** The unread messages that are to open by themselves, the oldest first. */
  getInboxPopedMessage(): Observable<readonly InboxMessage[]> {
    return this.http
      .get<InboxMessagesPage>(this.url)
      .pipe(
        map(({ results }) =>
          results
            .filter(({ is_unread: isUnread, should_be_popped: isPopped }) => isUnread && isPopped)
            .sort((one, other) => Number(one.id) - Number(other.id)),
        ),
      );
  }

  getMessage(id: number | string): Observable<InboxMessage> {
    return this.http.get(this.urlOf(id));
  }

  deleteMessage(id: number | string): Observable<unknown> {
    return this.http.delete(this.urlOf(id));
  }

  getPaginationData(): Observable<InboxPaginationData | null> {
    return this.paginationData$.asObservable();
  }

  getCurrentPage(): Observable<number> {
    return this.currentPage$.asObservable();
  }

  getInboxUnreadMessages(): Observable<number> {
    return this.inboxUnreadMessages$.asObservable();
  }

  getShouldReloadMessages(): Observable<void> {
    return this.shouldReloadMessages$.asObservable();
  }

  /** Lists of messages load again. */
  setShouldReloadMessages(): void {
    this.shouldReloadMessages$.next();
  }

  private createPaginateData({ count, next, previous }: InboxMessagesPage): InboxPaginationData {
    return {
      messagesCount: count,
      messagesPerPage: PAGINATION_ITEMS_PER_PAGE,
      maxPage: Math.ceil(count / PAGINATION_ITEMS_PER_PAGE),
      nextPage: pageOf(next),
      previousPage: pageOf(previous),
    };
  }

  private urlOf(id: number | string): string {
    return `${this.url}${encodeURIComponent(id)}/`;
  }
}

/** The page stands last in the address. */
function pageOf(address: string | null | undefined): number | null {
  return address ? Number(address.slice(address.lastIndexOf('=') + 1)) : null;
}
