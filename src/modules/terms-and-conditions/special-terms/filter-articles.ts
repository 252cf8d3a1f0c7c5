import {
  CmsStaticsConfigurableArticle,
  CmsStaticsConfigurableContent,
} from '@modules/shared/services/cms/statics/cms-statics-configurable';

type Contents = readonly CmsStaticsConfigurableContent[];

/** The blocks that hold a text of their own. */
export function findArticles(contents: Contents): Contents {
  return contents.filter(hasText);
}

/** What leads the page, and the chosen article; without one the whole page. */
export function filterArticles(contents: Contents, article?: CmsStaticsConfigurableArticle): Contents {
  const lead = contents.find((content) => !hasText(content));
  const chosen = contents.find((content) => content.article === article);
  return article ? [lead, chosen].filter((content) => content !== undefined) : contents;
}

function hasText({ article }: CmsStaticsConfigurableContent): boolean {
  return !!article?.plainHtml;
}
