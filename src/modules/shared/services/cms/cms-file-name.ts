/** The content service's files, without the kind of app that most names begin with. */
export const CmsFileName = {
  appAccessRestrictionsContent: 'app-access-restrictions-content',
  cmsRoutes: 'cms-routes',
  languages: 'languages',
} as const;

export type CmsFileName = (typeof CmsFileName)[keyof typeof CmsFileName];
