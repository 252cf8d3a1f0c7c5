import { pagePlaceholder } from '@modules/shared/placeholder/page-placeholder';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const singleMatchViewRoutes: AppRoutes = pagePlaceholder();
