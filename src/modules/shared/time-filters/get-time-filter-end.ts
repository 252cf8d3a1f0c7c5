import { operatorNow } from '../helpers/operator-time';
import { addHours, isValid } from 'date-fns';

/** So many whole hours from now, as the address names them. Anything that makes no sense sets no end. */
export function getTimeFilterEnd(hours: string | null | undefined): Date | null {
  const count = Math.trunc(Number(hours));
  const end = count >= 1 ? addHours(operatorNow(), count) : null;
  return isValid(end) ? end : null;
}
