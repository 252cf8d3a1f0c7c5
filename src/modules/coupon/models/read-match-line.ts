/*
 * Joins the date, the time and the group names of a match with spaces.
 */
import { CouponTools } from '../drawing/coupon-tools';
import type { CouponSportsGroups } from './coupon-data';

/** When a match is played, and in which league. */
export function readMatchLine(match: { readonly date: string; readonly sportsGroups: CouponSportsGroups }): string {
  const { date, sportsGroups } = match;
  // A single group is wrapped in a list, so both shapes take the same path: groups A and B read "A
  // - B".
  const groups = 'name' in sportsGroups ? [sportsGroups] : sportsGroups;
  const league = groups.map(({ name }) => name).join(' - ');
  return [CouponTools.getDate(date), CouponTools.getTime(date), league].join(' ');
}
