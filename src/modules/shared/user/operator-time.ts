import { readServerDate } from '../helpers/date';
import { UserState } from './user-state';

/**
 * What the operator's clock showed when the device's showed the given time, both in milliseconds. People's clocks go wrong
 * by minutes or days, so only this may be compared with the times of the operator's records. Where it hasn't told its
 * time, both count as the same.
 */
export function toOperatorTime(time: number, { sessionTime$ }: Pick<UserState, 'sessionTime$'>): number {
  const { currentServerTime = '', toldAt = 0 } = sessionTime$.value ?? {};
  const ahead = readServerDate(currentServerTime).getTime() - toldAt;
  return time + (ahead || 0);
}
