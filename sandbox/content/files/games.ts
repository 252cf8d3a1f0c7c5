/*
 * Holds the lists of virtual sports and of game cards, and serves each one as a content document.
 * The lists are exported bare as well, so other modules can read the same entries that the app
 * receives. The document functions return the module's own arrays and not copies, so a caller that
 * changes an entry changes it for every later request.
 */
import type { ContentDocument } from './index';

/** Games of outside providers. The wallet knows them by `walletId`. */
export const virtualSports = [
  {
    id: 'goldenRace-football',
    name: 'Futebol virtual',
    url: '/br/esportes-virtuais/futebol',
    walletId: 310001,
    provider: 'Pista Dourada',
    cssClass: 'virtual-football',
    doubleScreen: false,
  },
  {
    id: 'goldenRace-dogs',
    name: 'Corrida de cães',
    url: '/br/esportes-virtuais/corrida-de-cães',
    walletId: 310002,
    provider: 'Pista Dourada',
    doubleScreen: false,
  },
  {
    id: 'arena-tennis',
    name: 'Tênis virtual',
    url: '/br/esportes-virtuais/tênis',
    walletId: 310003,
    provider: 'Arena Digital',
    height: 900,
    doubleScreen: false,
  },
  {
    id: 'arena-karts',
    name: 'Kart virtual',
    url: '/br/esportes-virtuais/kart',
    walletId: 310005,
    provider: 'Arena Digital',
    height: 900,
    doubleScreen: true,
  },
  {
    id: 'lottery',
    name: 'Loteria',
    url: '/br/esportes-virtuais/loteria',
    walletId: 310004,
    provider: 'Arena Digital',
    height: 900,
    doubleScreen: false,
  },
];

/**
 * The wallet ids must stay unique across both lists: the cards use 320001 to 320004, the virtual
 * sports 310001 to 310005.
 */
export const virtualGameCards = [
  { name: 'Roleta', slugName: 'roleta', walletId: 320001, listCssClass: 'roulette' },
  { name: 'Vinte e um', slugName: 'vinte-e-um', walletId: 320002, listCssClass: 'blackjack' },
  { name: 'Dados', slugName: 'dados', walletId: 320003, listCssClass: 'dice' },
  {
    name: 'Raspadinha',
    slugName: 'raspadinha',
    walletId: 320004,
    listCssClass: 'scratch',
    iframeCssClass: 'is-scratch',
  },
];

/**
 * The wrapper is needed because the tables in `index.ts` hold functions; both arguments are
 * ignored.
 */
export const virtualSportsFile: ContentDocument = () => virtualSports;
export const virtualGameCardsFile: ContentDocument = () => virtualGameCards;
