/*
 * Checks how parameters become router commands: of an odd number the smaller half counts as ids,
 * so three give one id and two names.
 */
import { BreadcrumbManager } from './breadcrumb-manager';

it.each([
  ['pre-matches', ['1', '2', 'futebol', 'brasil'], ['/br/', 'futebol', 'brasil', '--', '1', '2']],
  ['pre-matches', ['1', 'futebol', 'brasil'], ['/br/', 'futebol', 'brasil', '--', '1']],
  ['pre-matches', [], ['/br/']],
  ['promotions', ['a', 'b'], ['/br/', 'a', 'b']],
])('leads to the page of an entry of "%s" with the parameters %j', (subPage, routerParams, commands) => {
  expect(new BreadcrumbManager().getSeoRouterParams({ routerPath: '/br/', routerParams }, subPage)).toEqual(commands);
});
