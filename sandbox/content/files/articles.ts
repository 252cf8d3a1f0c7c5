import type { ContentDocument } from './index';

/** The articles share a script, which measures how long each takes to read. */
export const articles: ContentDocument = (origin) => ({
  script: `${origin}/op/content/pages/artigos.js`,
  data: [
    {
      urlTitle: 'cinco-equipes',
      content:
        '<h1>Cinco equipes para acompanhar</h1><p class="reading-time"></p>' +
        '<p>A Unidos do Cais trouxe três atacantes, e a Real Planalto não perde em casa há um ano.</p>' +
        '<p>Atlético Serrano, Porto Areia e Vila Nova do Sul brigam pelas outras vagas.</p>',
    },
    {
      urlTitle: 'como-ler-as-odds',
      content:
        '<h1>Como ler as odds da liga</h1><p class="reading-time"></p>' +
        '<p>Uma odd de 3.40 para o empate diz que ele acontece em quase um de três jogos.</p>' +
        '<p>Compare as odds com a tabela, e leia também sobre as <a href="/br/artigo/cinco-equipes">cinco equipes</a>.</p>',
    },
  ],
});
