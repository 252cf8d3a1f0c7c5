/*
 * Leads the empty path, and so the address under which these routes are mounted, to the component
 * that chooses the cash-out view.
 */
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { CashoutPageSelectorComponent } from './cashout-page-selector.component';

export const cashoutPageRoutes: AppRoutes = [
  {
    path: '',
    component: CashoutPageSelectorComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.cashout, subPage: 'cashout' },
  },
];
