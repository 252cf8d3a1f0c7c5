import {
  CmsStaticsConfigurableContent,
  readStaticsConfigurable,
} from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { filterArticles, findArticles } from './filter-articles';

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
  const titles = (contents: readonly CmsStaticsConfigurableContent[]) =>
    contents.map(({ article: text }) => text?.title);
  expect(titles(findArticles(content))).toEqual(['Futebol', 'Tênis']);
  expect(titles(filterArticles(content, content[3]!.article))).toEqual(['Vazio', 'Tênis']);
  expect(filterArticles(content)).toBe(content);
});
