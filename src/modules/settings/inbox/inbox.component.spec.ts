/*
 * Drives the list component against an inbox service that lives in memory. openList builds the
 * messages, cuts them into pages of ten and returns the handles that a test needs: read the
 * titles, turn the page, delete the last message. A deletion changes the shared array and then
 * fires reload$, upon which the component asks for its page again.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { InboxPaginationData } from '@modules/inbox/inbox-message';
import { InboxService } from '@modules/inbox/inbox.service';
import { BehaviorSubject, EMPTY, of, Subject } from 'rxjs';
import { InboxComponent } from './inbox.component';

describe('the list of messages', () => {
  const reload$ = new Subject<void>();

  /** A list of so many messages, ten to a page. */
  function openList(count: number) {
    // The list scrolls to the top when its page changes, and the stub keeps that from the real
    // window.
    vi.spyOn(window, 'scrollTo').mockReturnValue();
    const pagination$ = new BehaviorSubject<InboxPaginationData | null>(null);
    const messages = Array.from({ length: count }, (_, index) => ({ id: index, title: `Bônus ${index}`, text: '' }));
    const inbox = {
      getInboxMessages: (page: number) => {
        const maxPage = Math.ceil(messages.length / 10);
        // Has to come before the answer is returned: the component pairs the results with the
        // latest pagination, and would otherwise take the one of the page before.
        pagination$.next({
          messagesCount: messages.length,
          messagesPerPage: 10,
          maxPage,
          nextPage: page < maxPage ? page + 1 : null,
          previousPage: page > 1 ? page - 1 : null,
        });
        // Page 2 of 21 messages is slice(10, 20), page 3 is slice(20, 30) with a single message.
        return of({ results: messages.slice(page * 10 - 10, page * 10) });
      },
      getPaginationData: () => pagination$,
      getShouldReloadMessages: () => reload$,
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: InboxService, useValue: inbox },
        { provide: OfferRefreshService, useValue: { refresh$: EMPTY, offerRefresh$: EMPTY } },
      ],
    });
    const fixture = TestBed.createComponent(InboxComponent);
    const element: HTMLElement = fixture.nativeElement;
    return {
      titles: async () => {
        // Waits until the answer has been drawn; without it the old titles would be read.
        await fixture.whenStable();
        return Array.from(element.querySelectorAll('.title'), (title) => title.textContent.trim());
      },
      openNextPage: () => element.querySelector<HTMLElement>('.pages button:last-child')!.click(),
      /** As a dialog above the list does. */
      deleteLast: () => {
        // Shortens the very array that getInboxMessages cuts its pages from, so the next request
        // sees the loss.
        messages.pop();
        reload$.next();
      },
    };
  }

  // An empty first page is a valid answer, as there is none before it to go back to.
  it('loads again when a message was deleted in a dialog above it', async () => {
    const { titles, deleteLast } = openList(1);
    expect(await titles()).toEqual(['Bônus 0']);
    deleteLast();
    expect(await titles()).toEqual([]);
  });

  it.each([11, 21])('goes back a page when the last of %i messages was alone on its page', async (count) => {
    const { titles, openNextPage, deleteLast } = openList(count);
    // Clicks once for 11 messages and twice for 21, which ends on page 2 or 3. Awaiting the titles
    // first makes sure that the button is there.
    for (let page = 1; page * 10 < count; page++) {
      await titles();
      openNextPage();
    }
    expect(await titles()).toEqual([`Bônus ${count - 1}`]);
    deleteLast();
    // With 11 messages, page 2 is now empty and page 1 takes its place: ten titles, the last being
    // number 9, which is 11 - 2.
    expect(await titles()).toHaveLength(10);
    expect((await titles()).at(-1)).toBe(`Bônus ${count - 2}`);
  });
});
