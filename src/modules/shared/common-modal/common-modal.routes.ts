/*
 * Opens the ready-made dialogs in the "modal" outlet, so the page in the primary outlet can stay
 * beneath them.
 */
import { AppRoutes } from '../routing/app-route';
import { ConfirmationModalComponent } from './confirmation-modal.component';
import { ErrorModalComponent } from './error-modal.component';

export const commonModalRoutes: AppRoutes = [
  { path: 'confirmation', outlet: 'modal', component: ConfirmationModalComponent },
  { path: 'error', outlet: 'modal', component: ErrorModalComponent },
];
