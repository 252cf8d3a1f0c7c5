/**
 * Lists the links of the site map in two groups, each with a heading of its own and in the order
 * written. The helper takes the label first and the target second; both are strings, so a swap
 * would still compile.
 */
const link = (name: string, redirectUrl: string) => ({ name, redirectUrl });

export const siteMap = (): unknown => ({
  sitemapHeading: 'mapa do site',
  sitemapHeadingMain: 'Korvano',
  sitemapListsMain: [
    link('Sobre nós', '/br/sobre-nos'),
    link('Ajuda', '/br/ajuda'),
    link('Perguntas frequentes', '/br/perguntas frequentes'),
    link('Termos e condições', '/br/termos-e-condicoes'),
    link('Política de privacidade', '/br/politica-de-privacidade'),
    link('Jogo responsável', '/br/jogo-responsavel'),
    link('Regulador', 'https://regulador.example/'),
  ],
  sitemapHeadingOffer: 'Apostas',
  sitemapListsOffer: [
    link('Ao vivo', '/br/ao vivo'),
    link('Pré-jogos', '/br/pre-jogos'),
    link('E-sport', '/br/e-sport'),
    link('Resultados', '/br/resultados'),
    link('Promoções', '/br/promocoes'),
  ],
});
