import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { ResponsibleGamingPageSelectorComponent } from './responsible-gaming-page-selector.component';

export const responsibleGamingPageRoutes: AppRoutes = [
  {
    path: '',
    component: ResponsibleGamingPageSelectorComponent,
    data: {
      hideColumnsOnHeadless: true,
      staticsStandardKey: StaticsStandardKey.responsibleGaming,
      subPage: 'responsible-gaming',
    },
  },
];
