/*
 * Checks that leaving leads to the source cut off before its last slash, or to "/br" if that gives
 * no path within the app.
 */
import { exitAddress } from './exit-address';

it.each([
  ['/br/e-sport/', '/br/e-sport'],
  ['/br/e-sport/torres de guerra/--/61/?leagues=1', '/br/e-sport/torres de guerra/--/61'],
  [null, '/br'],
  ['', '/br'],
  ['/', '/br'],
  ['x', '/br'],
  ['https://outside.invalid/br/', '/br'],
  ['//outside.invalid/br/', '/br'],
  ['/\\outside.invalid/', '/br'],
])('the view that was opened from %j leads to %j', (source, address) => {
  expect(exitAddress(source)).toBe(address);
});
