/** How the last navigation happened. */
export enum NavigationDirectionTypes {
  backByBrowserButton = 0,
  backByBreadcrumb = 1,
  forwardByRouter = 2,
}
