/** The pages that editors have added to the app, and who may open them. */
export const cmsRoutes = (origin: string): unknown =>
  [
    { path: 'novidades', label: 'Novidades', icon: 'info', withMainFrame: false },
    {
      path: 'alteracoes-termos-condicoes',
      label: 'Alterações dos Termos e Condições',
      icon: 'rules',
      withMainFrame: false,
      countryRestrictionType: 'Global',
      countryRestrictionConfig: [],
    },
    {
      path: 'calendario-do-advento',
      label: 'Calendário do Advento',
      icon: 'calendar',
      withMainFrame: true,
      countryRestrictionType: 'Restriction mode',
      countryRestrictionConfig: ['GB'],
      userRestrictionType: 'Unrestricted',
      userRestrictionConfig: { roles: [], bonuses: [], deposit: [], sessionActive: [] },
    },
  ].map((route) => ({ ...route, urlToFetch: `${origin}/op/content/pages/${route.path}.json` }));
