/*
 * Sorts the kinds of app into three families, by which content and asset addresses are looked up.
 */
import { Config } from './config.model';

export type AppFamily = 'web' | 'mobile' | 'terminal';

export function appFamilyOf({ app }: Config): AppFamily {
  switch (app) {
    case 'terminal':
    case 'terminal-top-display':
    case 'tv':
      return 'terminal';
    case 'mobile-web':
    case 'mobile-android-app':
    case 'mobile-android-app-google-play':
    case 'mobile-ios-app':
      return 'mobile';
    // Plain "mobile" ends here too, as "authorization-bar" does.
    default:
      return 'web';
  }
}
