/** The texts below the pages, by the keys that the editions name. */
export const footer = (): unknown => ({
  contentCommon:
    '<h2>Apostas esportivas na Korvano</h2>' +
    '<p>Futebol, tênis, basquete, vôlei e outras modalidades, antes e durante o jogo. ' +
    'As odds ficam à vista, e o valor do possível prêmio também.</p>' +
    '<p><a href="/br/sobre-nos">Sobre nós</a> · <a href="/br/termos-e-condicoes">Termos e condições</a> · ' +
    '<a href="/br/politica-de-privacidade">Política de privacidade</a> · <a href="/br/resultados">Resultados</a> · ' +
    '<a href="/br/ajuda">Ajuda</a></p>' +
    '<h2>Jogue com responsabilidade</h2>' +
    '<p>Apostar é diversão, não renda. Defina limites de depósito e faça pausas: ' +
    '<a href="/br/jogo-responsavel">jogo responsável</a>.</p>' +
    '<p>A Korvano é operada sob licença. Proibido para menores de 18 anos.</p>',
  contentPromotionsSingle: {
    promotions: [
      {
        url: 'rodada-do-planalto',
        content:
          '<h2>Rodada do Planalto</h2>' +
          '<p>Vale para apostas combinadas com três ou mais jogos da Liga do Planalto, uma vez por rodada.</p>',
      },
    ],
  },
});
