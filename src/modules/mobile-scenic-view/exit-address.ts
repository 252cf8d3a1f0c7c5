import { isAppPath } from '@modules/shared/helpers/address';

/** Where the view leads when it is left: to the page from where it was opened, if that is one of the app. */
export function exitAddress(source: string | null): string {
  const page = source?.slice(0, Math.max(0, source.lastIndexOf('/')));
  return page && isAppPath(page) ? page : '/br';
}
