/*
 * Checks that a content file is asked for again after a failure, and that the value shown stays
 * the same once it has arrived. The content service and the refresh signal are stubs, and time is
 * faked.
 */
import { TestBed } from '@angular/core/testing';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { of, Subject, throwError } from 'rxjs';
import { OfferRefreshService } from '../api-repository/offer-refresh.service';
import { injectContentFile } from './inject-content-file';
import { Loader } from './loader';

it('reads a file until it has come, and then leaves the open page as its user has it', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const refresh$ = new Subject<void>();
  const getArticles = vi.fn().mockReturnValueOnce(throwError(() => new Error('offline')));
  // Each call builds a new object, so the identity check at the end would notice if a second
  // answer had replaced the first.
  getArticles.mockImplementation(() => of({ data: [] }));
  TestBed.configureTestingModule({
    providers: [
      Loader,
      { provide: OfferRefreshService, useValue: { refresh$, offerRefresh$: refresh$ } },
      { provide: CmsService, useValue: { getArticles } },
    ],
  });
  const comeBack = () => {
    vi.advanceTimersByTime(5000);
    refresh$.next();
  };
  // The function calls inject(), which works only inside an injection context.
  const articles = TestBed.runInInjectionContext(() =>
    injectContentFile(
      (cms) => cms.getArticles(),
      (file) => file,
    ),
  );
  expect(articles()).toBeUndefined();
  comeBack();
  const shown = articles();
  expect(shown).toEqual({ data: [] });
  comeBack();
  expect(articles()).toBe(shown);
});
