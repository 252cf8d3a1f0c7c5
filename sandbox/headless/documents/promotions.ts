/*
 * Describes the promotions twice: as short entries for the list, and as full pages looked up by
 * name. The `slugName` ties the two together, so it must be the same in the list entry, in the key
 * of `promotionDetails` and in the page itself. Titles, subtitles and short terms are written out
 * in both places and have to be changed together. The promotion that has ended stands only in the
 * list and has no page. Both parts are functions, so that pictures get the origin of the request
 * and dates are reckoned from the moment of the call.
 */
import { PromotionBlock, link, picture } from './blocks';

/**
 * The compiler checks the pages against this type, whereas the list is typed `unknown` and its
 * entries go unchecked. There are no start and end times here; on a page, an end time appears only
 * inside a mini-banner block.
 */
interface PromotionDetails {
  readonly slugName: string;
  /**
   * False for the long page with many blocks, true for the one with a single paragraph.
   */
  readonly inCardMode: boolean;
  /**
   * The list entries hold the same three texts directly, without a `header` around them.
   */
  readonly header: { readonly badge: string; readonly title: string; readonly subtitle: string };
  readonly image: string;
  /**
   * Null when there are no short terms. The field isn't optional, so it must be written even then.
   */
  readonly shortTerms: string | null;
  /**
   * HTML that only the page carries; the list entries have just the short terms.
   */
  readonly longTerms: string;
  /**
   * Same value as in the list entry of the same promotion.
   */
  readonly themeClass: string;
  /**
   * The `kind` of a block decides which other field the compiler requires, for example
   * `stepsBoxes` for "steps-boxes".
   */
  readonly content: readonly PromotionBlock[];
}

/**
 * 24 × 60 × 60 × 1000.
 */
const dayInMilliseconds = 86_400_000;
/**
 * A time relative to now, as an ISO string in UTC; negative days lie in the past. Call it inside
 * the functions below, not in a constant: `inDays(-4)` and `inDays(10)` then make a promotion that
 * began four days ago and has ten days left whenever it is asked for. Fixed at load time, it would
 * run out in a sandbox that stays up longer than that.
 */
const inDays = (days: number): string => new Date(Date.now() + days * dayInMilliseconds).toISOString();

/**
 * Restrictions that leave nobody out. Several list entries share this one object, so it must not
 * be changed in place; the welcome promotion spreads it into a copy and overrides `accessMode` and
 * `loginStatus` there.
 */
const everyone = { accessMode: false, loginStatus: 'both', userRoles: [], usedBonusesCode: [], depositCount: [] };

/** The newest first. Only the running ones show. */
export const promotionsList = (origin: string): unknown => [
  {
    slugName: 'rodada-do-planalto',
    badge: 'Futebol',
    title: 'Rodada do Planalto',
    subtitle: 'Combine três jogos e receba 5% a mais nos ganhos.',
    image: picture(origin, 'slide-coupon.svg'),
    shortTerms: '<p>Aposta mínima de 5.00 BRL. Odds a partir de 1.30.</p>',
    startAt: inDays(-4),
    endAt: inDays(10),
    restrictionConfigs: everyone,
    themeClass: 'football',
  },
  {
    slugName: 'primeira-aposta',
    badge: 'Novos jogadores',
    title: 'Primeira aposta em dobro',
    subtitle: 'Deposite 20 BRL e aposte com 40.',
    image: picture(origin, 'coupon-code.svg'),
    shortTerms: null,
    restrictionConfigs: { ...everyone, accessMode: true, loginStatus: 'inactive' },
    themeClass: 'welcome',
  },
  {
    slugName: 'classicos-de-setembro',
    badge: 'Futebol',
    title: 'Clássicos de setembro',
    subtitle: 'Acerte três clássicos e receba uma aposta grátis.',
    image: '',
    shortTerms: null,
    startAt: inDays(-60),
    endAt: inDays(-30),
    restrictionConfigs: everyone,
    themeClass: 'football',
  },
];

/** The pages of the promotions by their short names; the first holds every kind of block. */
export const promotionDetails: Readonly<Record<string, (origin: string) => PromotionDetails>> = {
  'rodada-do-planalto': (origin) => ({
    slugName: 'rodada-do-planalto',
    inCardMode: false,
    header: {
      badge: 'Futebol',
      title: 'Rodada do Planalto',
      subtitle: 'Combine três jogos e receba 5% a mais nos ganhos.',
    },
    image: picture(origin, 'slide-coupon.svg'),
    shortTerms: '<p>Aposta mínima de 5.00 BRL. Odds a partir de 1.30.</p>',
    longTerms: '<ul><li>Vale para a Liga do Planalto.</li><li>Uma aposta por rodada e por conta.</li></ul>',
    themeClass: 'football',
    content: [
      {
        kind: 'plain-html',
        plainHtml: '<p>Combine jogos da Liga do Planalto numa só aposta. Quanto mais jogos, maior o acréscimo.</p>',
      },
      {
        kind: 'mini-banner',
        miniBanner: {
          title: 'A rodada já começou',
          subtitle: 'Faça a sua combinada antes do último jogo.',
          image: picture(origin, 'coupon-code.svg'),
          endAt: inDays(10),
          buttons: [link('Ver os jogos', '/br/ao vivo')],
        },
      },
      {
        kind: 'steps-boxes',
        stepsBoxes: [
          { title: 'Escolha', plainHtml: '<p>Três jogos ou mais da rodada.</p>' },
          { title: 'Combine', plainHtml: '<p>Todos numa só aposta.</p>' },
          { title: 'Receba', plainHtml: '<p>O acréscimo vem junto com os ganhos.</p>' },
        ],
      },
      {
        kind: 'double-columns',
        doubleColumns: { titles: ['3 jogos', '4 jogos', '5 ou mais'], values: ['5%', '7%', '10%'] },
      },
      {
        kind: 'list',
        texts: [
          { title: 'Início', text: 'Sexta-feira, 18:00' },
          { title: 'Fim', text: 'Domingo, 22:00' },
        ],
      },
      {
        kind: 'article',
        article: { title: 'Exemplo', iconName: 'coupon', plainHtml: '<p>Com três jogos, 100 BRL viram 105 BRL.</p>' },
      },
      { kind: 'video', videoUrl: picture(origin, 'stream-football.svg') },
      {
        kind: 'collapse',
        collapse: [
          { title: 'Jogos ao vivo contam?', plainHtml: '<p>Sim, desde que cada odds seja de 1.30 ou mais.</p>' },
          { title: 'Posso fazer cash-out?', plainHtml: '<p>Pode, mas o acréscimo deixa de valer.</p>' },
        ],
      },
      {
        kind: 'buttons',
        buttons: [
          { label: 'Participar', isActive: true, state: 'both', type: 'optin', payload: '[data-part="coupon"]' },
        ],
      },
    ],
  }),
  'primeira-aposta': (origin) => ({
    slugName: 'primeira-aposta',
    inCardMode: true,
    header: {
      badge: 'Novos jogadores',
      title: 'Primeira aposta em dobro',
      subtitle: 'Deposite 20 BRL e aposte com 40.',
    },
    image: picture(origin, 'coupon-code.svg'),
    shortTerms: null,
    longTerms: '<p>Vale uma vez por pessoa, até sete dias depois do registro.</p>',
    themeClass: 'welcome',
    content: [{ kind: 'plain-html', plainHtml: '<p>O bônus entra na conta logo depois do primeiro depósito.</p>' }],
  }),
};
