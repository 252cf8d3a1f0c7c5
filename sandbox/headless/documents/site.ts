import { link, picture } from './blocks';

/** What depends on the visitor; the slides of the home page among it. */
export const userData = (origin: string): unknown => ({
  mainSliders: {
    home: [
      {
        title: 'Rodada do Planalto',
        subtitle: 'Combine três jogos e receba 10% a mais nos ganhos.',
        image: picture(origin, 'slide-coupon.svg'),
        terms: null,
        buttons: [link('Ver os jogos', '/br/ao-vivo')],
      },
      {
        title: 'Saque sem espera',
        subtitle: 'Pix a qualquer hora.',
        image: '',
        terms: '<p>Para contas verificadas.</p>',
        buttons: [link('Sacar', '/br/pagamentos/saque', 'logged-in')],
        restrictionConfigs: {
          accessMode: true,
          loginStatus: 'active',
          userRoles: [],
          usedBonusesCode: [],
          depositCount: [],
        },
      },
    ],
  },
});

const pageSettings = (title: string, description: string, ...footer: string[]): unknown => ({
  title,
  description,
  robots: 'index, follow',
  canonical: '',
  jsonLd: {},
  footerHtml: footer.map((content) => ({ content })),
  footerHtmlExtended: [],
});

/** Titles, descriptions and footers by page address. */
export const seoSettings = (): unknown => ({
  urlsConfigs: {
    '/br/ao-vivo': pageSettings(
      'Apostas ao vivo | Korvano',
      'Odds ao vivo de futebol, tênis, basquete e mais.',
      '<h2>Apostas ao vivo</h2><p>As odds mudam com o jogo. Acompanhe o placar e aposte na hora certa.</p>',
    ),
  },
  defaultConfig: pageSettings(
    'Korvano | Apostas esportivas',
    'Apostas esportivas com odds claras.',
    '<h2>Apostas esportivas</h2><p>Futebol, tênis, basquete e outras modalidades, antes e durante o jogo.</p>',
    '<h2>Jogue com responsabilidade</h2><p>Defina limites e faça pausas.</p>',
  ),
  footerSettings: {
    footerLicense: '<p>Korvano é operada sob licença. Proibido para menores de 18 anos.</p>',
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
