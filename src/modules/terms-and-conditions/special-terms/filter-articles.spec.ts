/*
 * Checks how the rules are cut down to one sport, on two articles with a text and two blocks
 * without.
 */
import { readStaticsConfigurable } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { filterArticles, findArticleTitles } from './filter-articles';

it('of the rules for each sport, a choice leaves what leads the page and that sport', () => {
  const article = (title: string, plainHtml: string) => ({ kind: 'article', article: { title, plainHtml } });
  const { content } = readStaticsConfigurable({
    content: [
      article('Futebol', '<p>90 minutos</p>'),
      article('Vazio', ''),
      { kind: 'plain-html', plainHtml: '' },
      article('Tênis', '<p>3 sets</p>'),
    ],
  });
  expect(findArticleTitles(content)).toEqual(['Futebol', 'Tênis']);
  // Two blocks have no text, but only the first of them, content[1], is kept as the lead.
  expect(filterArticles(content, 'Tênis')).toEqual([content[1], content[3]]);
  // No title and an unknown one both give the whole page.
  expect([filterArticles(content, undefined), filterArticles(content, 'Golfe')]).toEqual([content, content]);
});
