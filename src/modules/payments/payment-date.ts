import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';

/** Not every browser reads it without being told. */
const SERVER_FORMAT = 'yyyy-MM-dd HH:mm';

/** When a payment was made, on the device's clock. */
export function describeDate(
  converter: UtcDateIntoLocalTimezoneService,
  date: string,
): { readonly time: string; readonly day: string } {
  return {
    time: converter.utcFullDateStringIntoLocaleTimeString(date, SERVER_FORMAT),
    day: converter.utcFullDateStringIntoLocaleDateString(date, SERVER_FORMAT),
  };
}
