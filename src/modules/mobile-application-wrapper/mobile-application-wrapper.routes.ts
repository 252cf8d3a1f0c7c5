import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const mobileApplicationWrapperRoutes: AppRoutes = pagePlaceholder({ subPage: 'mobile-app' });
