import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';

type Contents = readonly CmsStaticsConfigurableContent[];

/** The titles of the blocks that hold a text of their own. */
export function findArticleTitles(contents: Contents): string[] {
  return contents.filter(hasText).flatMap(({ article }) => article?.title || []);
}

/** What leads the page, and the article of that title; without one the whole page. */
export function filterArticles(contents: Contents, title: string | undefined): Contents {
  const lead = contents.find((content) => !hasText(content));
  const chosen = contents.find((content) => hasText(content) && content.article?.title === title);
  return chosen && title ? [lead, chosen].filter((content) => content !== undefined) : contents;
}

function hasText({ article }: CmsStaticsConfigurableContent): boolean {
  return !!article?.plainHtml;
}
