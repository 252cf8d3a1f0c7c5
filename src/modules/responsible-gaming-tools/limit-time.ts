import { formatDate } from '@modules/shared/helpers/date';
import { readServerDate } from '@modules/shared/helpers/date-figures';

/** When something about a limit changes, in the device's own time. */
export function limitTime(date: string | null | undefined): string {
  return date ? formatDate(readServerDate(date), 'yyyy-MM-dd HH:mm:ss') : '';
}
