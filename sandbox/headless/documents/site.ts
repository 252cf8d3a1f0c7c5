/*
 * Supplies the contents that belong to the whole site rather than to one page: the slides of the
 * home page, the titles and footers for search engines, and the map of moved addresses. `meantFor`
 * marks slides for certain visitors, and `pageSettings` expands short texts into full settings.
 * Only `userData` needs the origin, for its picture. Addresses serve as keys in two of the maps,
 * so their exact spelling counts, with the "/" at the end and, for the live page, the encoded
 * space.
 */
import { link, picture } from './blocks';

/**
 * Restrictions of a slide by login status and, if given, by roles. `meantFor('active')` leaves
 * `userRoles` empty, while `meantFor('active', 'vip')` gives `['vip']`. The status is "active" or
 * "inactive" here, but the buttons of the same slides say "logged-in" and "logged-out"; as the
 * parameter is a plain string, the compiler doesn't catch a mix-up. A slide for everyone has no
 * `restrictionConfigs` at all.
 */
const meantFor = (loginStatus: string, ...userRoles: string[]): object => ({
  accessMode: true,
  loginStatus,
  userRoles,
  usedBonusesCode: [],
  depositCount: [],
});

/** What depends on the visitor; the slides of the home page among it. */
export const userData = (origin: string): unknown => ({
  mainSliders: {
    home: [
      {
        title: 'Rodada do Planalto',
        subtitle: 'Combine três jogos e receba 5% a mais nos ganhos.',
        image: picture(origin, 'slide-coupon.svg'),
        terms: null,
        buttons: [link('Ver os jogos', '/br/ao vivo')],
      },
      {
        title: 'Saque sem espera',
        subtitle: 'Pix a qualquer hora.',
        image: '',
        terms: '<p>Para contas verificadas.</p>',
        buttons: [link('Sacar', '/br/pagamentos/saque', 'logged-in')],
        restrictionConfigs: meantFor('active'),
      },
      {
        title: 'Bônus de boas-vindas',
        subtitle: 'O primeiro depósito vale o dobro.',
        image: '',
        terms: '<p>Para maiores de 18 anos.</p>',
        buttons: [link('Criar conta', '#modal-register', 'logged-out')],
        restrictionConfigs: meantFor('inactive'),
      },
      {
        title: 'Para o Clube VIP',
        subtitle: 'Limites maiores nesta semana.',
        image: '',
        terms: null,
        buttons: [link('Ver o clube', '/br/clube-vip')],
        restrictionConfigs: meantFor('active', 'vip'),
      },
    ],
  },
});

/**
 * Just the texts that differ from page to page; `pageSettings` adds the fields that are the same
 * for all.
 */
interface PageTexts {
  readonly title: string;
  readonly description: string;
  /** HTML texts below the page, and those that open on demand. */
  readonly footer: readonly string[];
  /**
   * May be left out, as for the live page; it then counts as an empty list.
   */
  readonly more?: readonly string[];
}

/**
 * Wraps each HTML string into an object with a `content` field. The default page has three footer
 * texts and two more, so its lists get three and two entries; the live page has one and none, and
 * its `footerHtmlExtended` is `[]` rather than missing.
 */
const pageSettings = ({ title, description, footer, more = [] }: PageTexts): unknown => ({
  title,
  description,
  robots: 'index, follow',
  canonical: '',
  jsonLd: {},
  footerHtml: footer.map((content) => ({ content })),
  footerHtmlExtended: more.map((content) => ({ content })),
});

/** Titles, descriptions and footers by the page's address as the app writes it. */
export const seoSettings = (): unknown => ({
  urlsConfigs: {
    '/br/ao%20vivo/': pageSettings({
      title: 'Apostas ao vivo | Korvano',
      description: 'Odds ao vivo de futebol, tênis, basquete e mais.',
      footer: ['<h2>Apostas ao vivo</h2><p>As odds mudam com o jogo. Acompanhe o placar e aposte na hora certa.</p>'],
    }),
  },
  defaultConfig: pageSettings({
    title: 'Korvano | Apostas esportivas',
    description: 'Apostas esportivas com odds claras.',
    footer: [
      '<h2>Apostas esportivas</h2><p>Futebol, tênis, basquete e outras modalidades, antes e durante o jogo.</p>',
      '<h2>Jogue com responsabilidade</h2><p>Defina limites e faça pausas.</p>',
      '<p><a href="/br/resultados">Resultados</a></p>',
    ],
    more: [
      '<h2>O que são odds?</h2><p>O prêmio é o valor da aposta vezes a odd: 10 reais a 2.50 valem 25 reais.</p>',
      '<h2>O que é cash-out?</h2><p>Encerre a aposta antes do apito final e receba o valor daquele momento.</p>',
    ],
  }),
  footerSettings: {
    footerLicense: 'Korvano é operada sob licença. Proibido para menores de 18 anos.',
    footerAdditionalLogos: [{ iconClassName: 'shield', redirectUrl: '/br/jogo-responsavel' }],
    footerPartners: [],
    footerSponsors: [],
    footerSocialMedia: [{ iconName: 'twitch', link: 'https://canal.korvano.example/' }],
    footerPaymentsProviders: [],
  },
});

/** Pages that have moved: old path, with a "/" at its end, to the new address. */
export const redirections = (): unknown => ({
  '/br/regulamento/': '/br/termos-e-condicoes',
  '/br/duvidas/': '/br/ajuda#apostas',
});
