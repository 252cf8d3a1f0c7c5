/*
 * Checks which country's notice wins when the connection and the account name different countries,
 * and whether that notice ends the session.
 */
import { chooseCountryNotice } from './country-notice';

it.each([
  { from: 'PL', notice: 'PL' },
  { from: 'PL', account: 'PL', notice: undefined },
  { from: 'PL', account: 'DE', notice: 'DE, ends' },
  { from: 'BR', account: 'DK', notice: 'DK, ends' },
  { from: 'DK', notice: 'DK' },
  { from: 'DK', account: 'DK', notice: 'DK' },
  { from: 'DE', account: 'BR', notice: 'DE' },
  { from: 'DE', account: 'DK', notice: 'DK, ends' },
  { from: 'BR', notice: undefined },
  { from: 'BR', account: 'BR', notice: undefined },
])('from $from with an account of $account: $notice', ({ from, account, notice }) => {
  // A row without an account counts as signed out; with DE and DK, the account's DK wins because
  // DK is tried first.
  const chosen = chooseCountryNotice(from, account ?? '', account !== undefined);
  expect(chosen && `${chosen.country}${chosen.endsSession ? ', ends' : ''}`).toBe(notice);
});
