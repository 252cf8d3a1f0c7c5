import { CmsRouteContent } from '@modules/cms-route-container/cms-route';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

/** Case and accents of the name count. Each article comes with the script that all of them share. */
export function findArticle(file: unknown, name: string): CmsRouteContent | null {
  const { data, script } = isObject(file) ? file : {};
  const article = entriesOf(data, isObject).find(({ urlTitle }) => urlTitle === name);
  return article ? { content: article['content'] as string, scripts: script ? [String(script)] : [] } : null;
}
