import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const lpWelcomePack3333PageRoutes: AppRoutes = pagePlaceholder();
