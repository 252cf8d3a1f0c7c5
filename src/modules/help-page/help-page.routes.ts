/*
 * Declares the single route of the help page, with the settings that go along with it as route
 * data.
 */
import { StaticsAdditionalComponentKind } from '@modules/cms-headless/components/statics-configurable-standard/statics-additional-component-kind.enum';
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { HelpPageSelectorComponent } from './help-page-selector.component';

/**
 * The path is empty, so the address is decided by the place where these routes are included.
 */
export const helpPageRoutes: AppRoutes = [
  {
    path: '',
    component: HelpPageSelectorComponent,
    data: {
      hideColumnsOnHeadless: true,
      staticsStandardKey: StaticsStandardKey.support,
      staticsAdditionalBottomComponent: StaticsAdditionalComponentKind.supportContactForm,
      subPage: 'help',
    },
  },
];
