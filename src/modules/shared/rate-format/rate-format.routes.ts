/*
 * Opens a placeholder dialog in the outlet named modal, beside the page in the primary outlet.
 */
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';
import { AppRoutes } from '@modules/shared/routing/app-route';

export const rateFormatRoutes: AppRoutes = [
  { path: 'rate-format-settings', outlet: 'modal', component: DialogPlaceholderComponent },
];
