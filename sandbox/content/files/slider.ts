/*
 * Builds the slides anew on each call, because one of them names a match from the living world.
 * All slides are returned to every caller; those meant for certain visitors only carry their
 * restriction as data.
 */
import { picture } from '../../headless/documents/blocks';
import type { ContentDocument } from './index';

/** The offers at the top of the home page: for everybody, for guests, and for players who have never deposited. */
export const slider: ContentDocument = (origin, { world }) => {
  // Takes the first match in the map's insertion order that hasn't started, without comparing
  // dates. If there is none, `matchId` becomes undefined, which JSON leaves out, and the slide
  // itself stays.
  const next = [...world.matches.values()].find(({ match }) => match.state.is_pre)?.match;
  return [
    {
      header: 'Rodada do Planalto',
      text: 'Combine três jogos e receba 5% a mais nos ganhos.',
      background: picture(origin, 'slide-coupon.svg'),
      href: '/br/pre-jogos',
    },
    {
      type: 'Jogo do dia',
      header: 'Aposte antes do apito',
      text: 'As odds sobem até o começo do jogo.',
      background: '',
      href: '/br/pre-jogos',
      matchId: next?.match_id,
    },
    {
      header: 'Bônus de boas-vindas',
      text: 'O primeiro depósito vale o dobro.',
      terms: '<p>Para maiores de 18 anos. Até 200 BRL.</p>',
      background: '',
      href: '/br/pacote-de-boasvindas-korvano',
      userRestrictionType: 'User allowance mode',
      userRestrictionConfig: { sessionActive: ['s-inactive'] },
    },
    {
      header: 'Falta só o depósito',
      text: 'Pix leva menos de um minuto.',
      background: '',
      href: '/br/pagamentos/depósito',
      userRestrictionType: 'User allowance mode',
      userRestrictionConfig: { deposit: ['d-0'], sessionActive: [] },
    },
  ];
};
