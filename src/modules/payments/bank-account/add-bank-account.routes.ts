/*
 * Opens the bank account form in the outlet named modal, loading its code on demand.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';

export const addBankAccountRoutes: AppRoutes = [
  {
    path: 'add-bank-account',
    outlet: 'modal',
    loadComponent: () => import('./add-bank-account.component').then((m) => m.AddBankAccountComponent),
  },
];
