/*
 * Checks how an address picks a list of content keys, and how these keys become one string. One
 * config and one content file serve the cases, and every case calls `buildFooterContent` directly,
 * without Angular.
 */
import { CustomFooter } from '@environments';
import { buildFooterContent, FooterContent } from './footer-content';

const config: CustomFooter = {
  routes: [
    { path: '/br/ajuda', pathMatch: 'full', content: ['help', 'common'] },
    { path: '/br/promocoes/', content: ['contentPromotionsSingle', 'common'] },
    { path: '/**', content: ['common', 'empty', 'missing'] },
    { path: '/br/vip', content: ['help'] },
  ],
  replaceEmptyContentWith: { empty: 'other', help: 'other' },
  seoExtrasVisibleContent: ['common', 'contentPromotionsSingle'],
};
/**
 * `missing` is named by a route but has no entry here and no replacement, so it adds nothing.
 * `empty` has an entry without text and gives way to `other`.
 */
const content: FooterContent = {
  common: 'Comum.',
  help: 'Ajuda.',
  other: 'Outro.',
  empty: '',
  contentPromotionsSingle: {
    promotions: [
      { url: 'rodada', content: 'Rodada.' },
      { url: 'promocoes/rodada-2', content: 'Segunda.' },
    ],
  },
};

it.each<[string, string, string]>([
  ['/br/ajuda/', 'Ajuda.Comum.', 'Comum.'],
  ['/br/ajuda/?tema=saque', 'Comum.Outro.', 'Comum.'],
  ['/br/ajuda/contato/', 'Comum.Outro.', 'Comum.'],
  ['/br/promocoes/', 'Comum.', 'Comum.'],
  ['/br/promocoes/rodada-2/', 'Rodada.Comum.', 'Rodada.Comum.'],
  ['/br/vip/', 'Comum.Outro.', 'Comum.'],
])('below %s stands %s, and %s where the page has a text of its own', (address, usual, besideOwnText) => {
  expect(buildFooterContent(config, content, address, false)).toBe(usual);
  expect(buildFooterContent(config, content, address, true)).toBe(besideOwnText);
});

it('is empty without routes or texts', () => {
  expect(buildFooterContent({ ...config, routes: [] }, content, '/br/', false)).toBe('');
  expect(buildFooterContent(config, {}, '/br/promocoes/rodada/', false)).toBe('');
});

it.each([
  [[null, {}, { content: 'Nenhuma.' }, { url: 'rodada', content: 'Rodada.' }], 'Rodada.Comum.'],
  [{}, 'Comum.'],
])('skips what is no text of a promotion in %j', (promotions, expected) => {
  const file = { ...content, contentPromotionsSingle: { promotions } };
  expect(buildFooterContent(config, file, '/br/promocoes/rodada/', false)).toBe(expected);
});
