/** The pages that editors have added to the app. */
export const cmsRoutes = (origin: string): unknown =>
  [
    { path: 'novidades', label: 'Novidades', icon: 'news', withMainFrame: false },
    { path: 'alteracoes-termos-condicoes', label: 'Alterações dos Termos e Condições', icon: '', withMainFrame: false },
    { path: 'calendario-do-advento', label: 'Calendário do Advento', icon: 'calendar', withMainFrame: true },
  ].map((route) => ({ ...route, urlToFetch: `${origin}/op/content/pages/${route.path}.json` }));
