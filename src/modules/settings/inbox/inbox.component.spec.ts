import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { InboxService } from '@modules/inbox/inbox.service';
import { BehaviorSubject, EMPTY, of, Subject } from 'rxjs';
import { InboxComponent } from './inbox.component';

describe('the list of messages', () => {
  it('loads again when a message was deleted in a dialog above it', async () => {
    const reload$ = new Subject<void>();
    let results = [{ id: 7, title: 'Bônus', text: '' }];
    const inbox = {
      getInboxMessages: () => of({ results }),
      getPaginationData: () => new BehaviorSubject(null),
      getShouldReloadMessages: () => reload$,
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: InboxService, useValue: inbox },
        { provide: OfferRefreshService, useValue: { refresh$: EMPTY } },
      ],
    });
    const fixture = TestBed.createComponent(InboxComponent);
    const titles = async () => {
      await fixture.whenStable();
      return [...fixture.nativeElement.querySelectorAll('.title')].map((title: Element) => title.textContent?.trim());
    };
    expect(await titles()).toEqual(['Bônus']);
    results = [];
    reload$.next();
    expect(await titles()).toEqual([]);
  });
});
