/** What editors have written for search engines about single leagues. */
export const seoMatchesExtra = (): unknown => [
  {
    leagueId: 507,
    metaTitle: 'Apostas na Liga do Planalto | Korvano',
    metaDescription: 'Odds para todos os jogos da Liga do Planalto: resultado final, total de gols e mais.',
    content:
      '<h2>Apostas na Liga do Planalto</h2>' +
      '<p>Vinte equipes jogam em turno e returno, de abril a dezembro. As quatro últimas caem.</p>' +
      '<p>Além do resultado final, há odds para o total de gols, escanteios e o primeiro tempo. ' +
      'Veja também os <a href="/br/ao%20vivo">jogos ao vivo</a>.</p>',
  },
];
