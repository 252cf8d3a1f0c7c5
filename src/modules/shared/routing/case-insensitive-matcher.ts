/*
 * Compares an address with a path pattern part by part, and gives the router the consumed segments
 * along with those that stand at ":" parts.
 */
import { UrlMatchResult, UrlSegment, UrlSegmentGroup } from '@angular/router';
import { AppRoute } from './app-route';

/** Matches the route's `matchedPath` whatever the letter case of the address. */
export function CaseInsensitiveMatcher(
  segments: UrlSegment[],
  group: UrlSegmentGroup,
  route: AppRoute,
): UrlMatchResult | null {
  const parts = (route.matchedPath ?? '').split('/');
  const isTooLong = segments.length > parts.length || group.hasChildren();
  // Without "full", further segments are left to child routes: "promocoes" consumes one of the two
  // in "PROMOCOES/12".
  if (segments.length < parts.length || (route.pathMatch === 'full' && isTooLong)) {
    return null;
  }
  const consumed = segments.slice(0, parts.length);
  const posParams: Record<string, UrlSegment> = {};
  for (const [index, segment] of consumed.entries()) {
    const part = parts[index] ?? '';
    if (part.startsWith(':')) {
      posParams[part.slice(1)] = segment;
    } else if (part !== segment.path.toLowerCase()) {
      return null;
    }
  }
  return { consumed, posParams };
}
