/*
 * Writes the search texts of three pages, with the brand name taken from the edition that belongs
 * to the asking origin.
 */
import { editionFor } from '../../../editions';

/** Titles and descriptions for search engines, by the page's address as the app writes it. */
export const meta = (origin: string): unknown => {
  const { brandName } = editionFor(new URL(origin).hostname, origin).environment;
  return {
    '/br/': {
      title: `${brandName} | Apostas esportivas com odds claras`,
      description: 'Aposte em futebol, tênis, basquete e mais, antes e durante o jogo. Odds ao vivo e saque por Pix.',
    },
    '/br/ao%20vivo/': {
      title: `Apostas ao vivo | ${brandName}`,
      description: 'Placar, cronômetro e odds que mudam com o jogo: todas as partidas ao vivo em uma só lista.',
    },
    '/br/ajuda/': {
      title: `Ajuda | ${brandName}`,
      description: 'Respostas sobre conta, depósitos, saques e apostas, e atendimento em português todos os dias.',
    },
  };
};
