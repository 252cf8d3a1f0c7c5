/*
 * Fetches, refreshes and deletes the user's inbox messages and keeps the shared state about them:
 * unread count, current page and pagination. A successful page load writes all three, and the
 * unread count goes on to the app badge. While someone is signed in and news$ has subscribers,
 * that page is loaded again at intervals and after deletions. A separate stream, started with the
 * service, looks for a message to open after sign-in. When the user goes, the shared state returns
 * to its starting values.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { getRuntimeSettings } from '@modules/shared/runtime-settings/runtime-settings';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  map,
  merge,
  Observable,
  of,
  share,
  shareReplay,
  Subject,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { BadgeService } from './badge.service';
import { InboxMessage, InboxMessagesPage, InboxPaginationData } from './inbox-message';

/**
 * Used for counting pages but not sent with the request, so maxPage is right only while the server
 * also puts ten messages on a page.
 */
const PAGINATION_ITEMS_PER_PAGE = 10;
/**
 * In milliseconds: five minutes.
 */
const INBOX_REFRESH_INTERVAL = 300_000;

/** The operator's messages to the signed-in user. */
@Injectable({ providedIn: 'root' })
export class InboxService {
  private readonly http = inject(HttpUserManagerService);
  private readonly authorization = inject(AuthorizationService);
  /**
   * Put directly in front of a message's own url, so it has to end with a slash.
   */
  private readonly userApi = inject(EnvironmentHelper).environment.gatewaysUrl.userApi;
  private readonly url = userApiUrls().getMessages;

  private readonly paginationData$ = new BehaviorSubject<InboxPaginationData | null>(null);
  private readonly currentPage$ = new BehaviorSubject(1);
  private readonly inboxUnreadMessages$ = new BehaviorSubject(0);
  private readonly shouldReloadMessages$ = new Subject<void>();

  /** The latest page for whoever shows what is new; undefined while nobody is signed in. One request serves them all. */
  readonly news$: Observable<InboxMessagesPage | undefined> = this.authorization.isLoggedIn.pipe(
    map(Boolean),
    distinctUntilChanged(),
    switchMap((isLoggedIn) => (isLoggedIn ? this.refresh() : of(undefined))),
    share({ connector: () => new BehaviorSubject<InboxMessagesPage | undefined>(undefined) }),
  );

  constructor() {
    const badge = inject(BadgeService);
    this.getPopedMessageAfterLogIn();
    // The subject hands over its current value on subscribing, so the badge is set to 0 as soon as
    // the service is created. The reset below reaches the badge the same way.
    this.inboxUnreadMessages$.subscribe((count) => badge.setBadge(count));
    whenUserGoes(() => {
      this.inboxUnreadMessages$.next(0);
      this.currentPage$.next(1);
      this.paginationData$.next(null);
    });
  }

  get messagesUnreadCount(): number {
    return this.inboxUnreadMessages$.value;
  }

  /** One message was opened: until the next answer it counts as read. */
  countAsRead(): void {
    // With 3 unread messages this gives 2; at 0 it stays 0 and never turns negative.
    this.inboxUnreadMessages$.next(Math.max(0, this.messagesUnreadCount - 1));
  }

  getInboxMessages(page = 1): Observable<InboxMessagesPage> {
    // The state is written when an answer arrives, not when the page is asked for. A failed load
    // of page 4 therefore leaves the count, the page and the pagination of the last good answer in
    // place.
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
    // Ids may be strings, so they are compared as numbers: 9 comes before 10, which a comparison
    // of text would turn round. This request leaves the shared count and page alone.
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
    // The leading slash goes because the gateway address brings its own: '/a/b' becomes that
    // address followed by 'a/b'. A message with a null or empty url passes unchanged.
    return this.http
      .get<InboxMessage>(this.urlOf(id))
      .pipe(
        map((message) => (message.url ? { ...message, url: this.userApi + message.url.replace(/^\//, '') } : message)),
      );
  }

  /** Goes on when the page is left. Lists of messages load again after it. What another device has deleted is gone, too. */
  deleteMessage(id: number | string): Observable<unknown> {
    // Nothing is sent until someone subscribes. A missing message is turned into a normal answer
    // before the tap, so the lists reload then too; other errors skip the reload and reach the
    // caller. shareReplay without reference counting keeps the request alive after its subscriber
    // leaves, and standing last it keeps the reload to one for however many subscribers.
    return this.http.delete(this.urlOf(id)).pipe(
      catchError((error: unknown) => (isMissing(error) ? of(null) : throwError(() => error))),
      tap(() => this.setShouldReloadMessages()),
      shareReplay(1),
    );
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

  private refresh(): Observable<InboxMessagesPage> {
    // With the setting on, there is a single load per sign-in, without polling and without reloads
    // after a deletion. Otherwise the first load starts at once, and then the timer and the reload
    // signal both trigger further ones.
    const again$ = getRuntimeSettings().disableInboxReq
      ? of(undefined)
      : merge(timer(0, INBOX_REFRESH_INTERVAL), this.shouldReloadMessages$);
    // A new trigger drops a request that is still running. defer reads the page number on each
    // subscription, so a repeated attempt asks for the page that is current then, not the one from
    // the first try.
    return again$.pipe(
      switchMap(() => defer(() => this.getInboxMessages(this.currentPage$.value)).pipe(keepTryingUnlessRefused())),
    );
  }

  /** After each sign-in the oldest message that is to open by itself waits for the next answer about the user. */
  private getPopedMessageAfterLogIn(): void {
    // Errors are caught inside the inner streams: one that reached the outer stream would end it,
    // and later sign-ins would open nothing. An empty list yields undefined and is filtered out.
    // Signing out cancels a search for messages that is still running.
    this.authorization.isLoggedIn
      .pipe(
        switchMap((isLoggedIn) => (isLoggedIn ? this.getInboxPopedMessage().pipe(catchError(() => EMPTY)) : EMPTY)),
        map(([message]) => message),
        filter((message) => message !== undefined),
        exhaustMap(({ id }) => {
          // The id has to be stored before the user information is requested, since the message
          // waits for that answer. While the request runs, exhaustMap ignores further messages.
          this.authorization.setInboxPopedMsgId(Number(id));
          // An answer that is shared with others has opened its dialogs already.
          return this.authorization.getInfo(true).pipe(catchError(() => EMPTY));
        }),
      )
      .subscribe();
  }

  /**
   * Rounds up so that a part-filled last page counts: 23 messages give 2.3 and so 3 pages, while 0
   * messages give 0 pages.
   */
  private createPaginateData({ count, next, previous }: InboxMessagesPage): InboxPaginationData {
    return {
      messagesCount: count,
      messagesPerPage: PAGINATION_ITEMS_PER_PAGE,
      maxPage: Math.ceil(count / PAGINATION_ITEMS_PER_PAGE),
      nextPage: pageOf(next),
      previousPage: pageOf(previous),
    };
  }

  /**
   * The id is encoded so that a character such as a slash in it can't change the path.
   */
  private urlOf(id: number | string): string {
    return `${this.url}${encodeURIComponent(id)}/`;
  }
}

/**
 * 404 and 410 both say that the message is no longer there, which is what a deletion wants.
 */
function isMissing(error: unknown): boolean {
  return error instanceof HttpErrorResponse && [404, 410].includes(error.status);
}

/** The page stands last in the address. */
function pageOf(address: string | null | undefined): number | null {
  // '?full=1&page=3' gives 3. A null, undefined or empty address means that there is no such page
  // and gives null.
  return address ? Number(address.slice(address.lastIndexOf('=') + 1)) : null;
}
