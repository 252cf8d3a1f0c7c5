/*
 * Takes one path segment as `name`, by which the page finds its article.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { ArticlesPageComponent } from './articles-page.component';

export const articlesPageRoutes: AppRoutes = [
  { path: '', children: [{ path: ':name', component: ArticlesPageComponent, data: { subPage: 'article' } }] },
];
