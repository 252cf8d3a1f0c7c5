/*
 * Runs the visibility service on real window and document events, with only the document's hidden
 * flag replaced.
 */
import { TestBed } from '@angular/core/testing';
import { VisibilityService } from './visibility.service';

it('announces every return to the foreground, the start for both of its signals', () => {
  const onAppResume = vi.fn();
  window.addEventListener('onAppResume', onAppResume);
  const hidden = vi.spyOn(document, 'hidden', 'get');
  const states: boolean[] = [];

  TestBed.inject(VisibilityService)
    .isAppActive()
    .subscribe((active) => states.push(active));
  // Both signals begin as true and each passes the filter on subscription, which makes two events
  // before anything has changed.
  expect(onAppResume).toHaveBeenCalledTimes(2);
  for (const isHidden of [true, false]) {
    hidden.mockReturnValue(isHidden);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  expect(states).toEqual([true, false, true]);
  expect(onAppResume).toHaveBeenCalledTimes(3);

  hidden.mockRestore();
  window.removeEventListener('onAppResume', onAppResume);
});
