import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

/** The section stands at the empty path, before other pages: it may match nothing but its own two names. */
export const myBonusesRoutes: AppRoutes = [
  { path: 'meus-bonus', children: pagePlaceholder() },
  { path: 'my-bonuses', children: pagePlaceholder() },
];
