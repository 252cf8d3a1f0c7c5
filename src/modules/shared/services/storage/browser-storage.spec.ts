/*
 * Checks that `keptInSession` falls back to memory when storage methods throw, and returns to the
 * browser's storage afterwards.
 */
import { keptInSession } from './browser-storage';

it.each([{ refused: ['setItem'] }, { refused: ['getItem', 'setItem', 'removeItem'] }] as const)(
  'texts last as long as the page when the browser refuses $refused',
  ({ refused }) => {
    keptInSession.set('notice', 'old');
    for (const method of refused) {
      vi.spyOn(Storage.prototype, method).mockImplementation(() => {
        throw new DOMException('full', 'QuotaExceededError');
      });
    }
    // Where only `setItem` fails, the browser still holds "old" and would give it out; the copy in
    // memory has to win over it.
    keptInSession.set('notice', 'new');
    const kept = [keptInSession.get('notice')];
    keptInSession.delete('notice');
    kept.push(keptInSession.get('notice'));
    vi.restoreAllMocks();
    expect(kept).toEqual(['new', undefined]);

    keptInSession.set('notice', 'newest');
    expect([keptInSession.get('notice'), sessionStorage.getItem('notice')]).toEqual(['newest', 'newest']);
  },
);
