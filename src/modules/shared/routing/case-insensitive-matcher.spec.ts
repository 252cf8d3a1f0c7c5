/*
 * Runs the matcher on a table of routes and addresses, where each row names the number of segments
 * to be consumed, or null for no match.
 */
import { UrlSegment, UrlSegmentGroup } from '@angular/router';
import { AppRoute } from './app-route';
import { CaseInsensitiveMatcher } from './case-insensitive-matcher';

describe('CaseInsensitiveMatcher', () => {
  it.each<[AppRoute, string, number | null]>([
    [{ matchedPath: 'promocoes' }, 'PROMOCOES/12', 1],
    [{ matchedPath: 'promocoes', pathMatch: 'full' }, 'Promocoes/12', null],
    [{ matchedPath: 'Promocoes' }, 'Promocoes', null],
    [{ matchedPath: 'promocoes/:id' }, 'Promocoes', null],
    [{ matchedPath: 'promocoes/:id' }, 'Promocoes/Abc', 2],
  ])('%o takes of "%s" %s parts', (route, address, count) => {
    const segments = address.split('/').map((path) => new UrlSegment(path, {}));
    const match = CaseInsensitiveMatcher(segments, new UrlSegmentGroup(segments, {}), route);
    expect(match?.consumed.length ?? null).toBe(count);
    // Only the last row consumes two segments. Its parameter keeps the capital of "Abc", since
    // lower case is used for comparing and not for the result.
    if (count === 2) {
      expect(match?.posParams?.['id']?.path).toBe('Abc');
    }
  });
});
