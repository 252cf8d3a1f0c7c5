/*
 * Checks the order of events in a deletion: the request outlives its subscriber, and the reload
 * signal waits for the answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideUser } from '@testing/test-user';
import { InboxService } from './inbox.service';

it('deletes a message although its page is left at once, and then the lists load again', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting(), provideUser()] });
  const inbox = TestBed.inject(InboxService);
  const reload = vi.fn();
  inbox.getShouldReloadMessages().subscribe(reload);
  // Unsubscribing in the same breath stands for leaving the page.
  inbox.deleteMessage(7).subscribe().unsubscribe();
  const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'DELETE' });
  // Before the answer the request is still running and nothing has been told to reload.
  expect([sent.cancelled, reload.mock.calls]).toEqual([false, []]);
  sent.flush(null);
  expect(reload).toHaveBeenCalledOnce();
});
