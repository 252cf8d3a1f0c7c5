import { formatDate } from '@modules/shared/helpers/date';

const WITH_ZONE = /(Z|[+-]\d\d:?\d\d)$/;

/** From when a change of a limit holds, in the device's own time. A text without a zone means UTC. */
export function limitTime(date: string | null | undefined): string {
  return date ? formatDate(WITH_ZONE.test(date) ? date : `${date}Z`, 'yyyy-MM-dd HH:mm:ss') : '';
}
