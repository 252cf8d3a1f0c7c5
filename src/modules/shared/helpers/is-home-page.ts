/** Whether a visit begins on the home page, also before the router has looked at the address. */
export function isHomePage({ pathname }: Pick<Location, 'pathname'>): boolean {
  return /^\/(br\/?)?$/.test(pathname);
}
