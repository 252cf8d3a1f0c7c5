import type { Page } from 'playwright-core';
import { ROWS } from '../match-list';
import { openPlacedBets } from '../placed-bets';

/** What pictures are taken of: one after each step. */
export interface Screen {
  readonly name: string;
  /** Signed in, by login. */
  readonly user?: string;
  readonly steps: readonly ((page: Page) => Promise<unknown>)[];
  /** Also a little further down, and at its end. */
  readonly scrolls?: boolean;
}

export interface ScreenSize {
  readonly size: `${number}x${number}`;
  readonly edition?: string;
  /** Follows each address. */
  readonly query?: string;
  readonly screens: readonly Screen[];
}

const VISITOR = {
  home: '/br/',
  live: '/br/ao vivo/',
  sports: '/br/pre-jogos/',
  league: '/br/pre-jogos/popular/',
  esport: '/br/e-sport/',
  results: '/br/resultados/',
  promotions: '/br/promocoes/',
  favourites: '/br/favoritos/',
  virtual: '/br/esportes-virtuais/',
  betbuilder: '/br/betbuilder/',
  help: '/br/ajuda/',
  faq: '/br/perguntas frequentes/',
  terms: '/br/termos-e-condicoes/',
  cashout: '/br/cashout/',
  shops: '/br/localidades-da-kr/',
  welcome: '/br/pacote-de-boasvindas-korvano/',
  multi: '/br/ao vivo/multi-unica/',
  signin: '/br/(modal:login-mobile)',
  odds: '/br/(modal:rate-format-settings)',
};

const ACCOUNT = {
  profile: '/br/configurações/perfil/',
  editprofile: '/br/configurações/editar-perfil/',
  password: '/br/configurações/alterar-senha/',
  documents: '/br/configurações/meus-documentos/',
  exclusion: '/br/configurações/autoexclusão/',
  gaming: '/br/configurações/jogo-responsavel/',
  inbox: '/br/configurações/caixa de entrada/',
  deposit: '/br/pagamentos/depósito/',
  withdraw: '/br/pagamentos/saque/',
  history: '/br/pagamentos/histórico/',
  awaiting: '/br/pagamentos/aguardando-retiradas/',
  promocode: '/br/pagamentos/código promocional/',
  mybets: '/br/minhas-apostas/',
  bonuses: '/br/meus-bonus/',
  wallet: '/br/minha-carteira/',
  points: '/br/pontos-kr/',
  setlimits: '/br/(modal:responsible-gaming-set-limits)',
  bank: '/br/(modal:add-bank-account)',
};

const openList = async (page: Page, address: string): Promise<void> => {
  await page.goto(address);
  await page.locator('.odds').filter({ visible: true }).first().waitFor();
};
/** Its list comes into sight a moment later. */
const openScreen = async (page: Page, address: string): Promise<void> => {
  await openList(page, address);
  await page.waitForFunction(() =>
    document.getAnimations().some(({ effect }) => (effect as KeyframeEffect).target?.querySelector('.odds')),
  );
};
const openLive = (page: Page): Promise<void> => openList(page, '/br/ao vivo/');
/** The mouse may still be where it has pressed something. */
export const scroll =
  (pixels: number) =>
  async (page: Page): Promise<void> => {
    const { width, height } = page.viewportSize()!;
    await page.mouse.move(width / 2, height / 2);
    await page.mouse.wheel(0, pixels);
  };
const choose = (page: Page, index: number): Promise<void> =>
  page.locator(ROWS).nth(index).locator('.odds:enabled').first().click();

/** To what has no address. */
const WAYS: readonly Screen[] = [
  {
    name: 'match, live',
    user: 'marina',
    steps: [
      async (page) => {
        await openLive(page);
        await page.locator(ROWS).locator('a').first().click();
      },
      scroll(150),
      scroll(400),
    ],
  },
  {
    name: 'bet',
    user: 'marina',
    steps: [
      async (page) => {
        await openLive(page);
        await choose(page, 0);
      },
      (page) => choose(page, 2),
      (page) => page.getByRole('button', { name: 'Bilhete de aposta' }).click(),
      (page) => page.locator('.betslip-place').getByRole('button', { name: 'total da aposta' }).click(),
    ],
  },
  {
    name: 'menu',
    user: 'marina',
    steps: [
      async (page) => {
        await openLive(page);
        await page.getByRole('button', { name: 'Menu', exact: true }).click();
      },
    ],
  },
  {
    name: 'placed bets',
    user: 'marina',
    steps: [
      async (page) => {
        await openLive(page);
        await openPlacedBets(page);
      },
      scroll(400),
    ],
  },
];

const { deposit, mybets, gaming } = ACCOUNT;

export const SIZES: Readonly<Record<string, ScreenSize>> = {
  phone: { size: '390x844', screens: [...pages(VISITOR), ...pages(ACCOUNT, 'marina'), ...WAYS] },
  small: {
    size: '360x640',
    screens: [...pages({ home: '/br/', live: '/br/ao vivo/', deposit }, 'marina'), ...WAYS],
  },
  desk: {
    size: '1280x800',
    edition: 'web',
    screens: [...pages(VISITOR), ...pages({ deposit, mybets, gaming }, 'marina')],
  },
  machine: {
    size: '1080x1920',
    edition: 'terminal',
    query: '?machine=santa-aurora-1',
    screens: pages({ home: '/br/', live: '/br/ao vivo/', sports: '/br/pre-jogos/', results: '/br/resultados/' }),
  },
  tv: {
    size: '1920x1080',
    edition: 'tv',
    screens: [
      { name: 'offer', steps: [(page) => openScreen(page, '/en/')] },
      { name: 'live', steps: [(page) => openScreen(page, '/en/2/')] },
      { name: 'animation', steps: [(page) => page.goto('/en/3/')] },
    ],
  },
};

function pages(addresses: Readonly<Record<string, string>>, user?: string): readonly Screen[] {
  return Object.entries(addresses).map(([name, address]) => ({
    name,
    user,
    steps: [(page) => page.goto(address)],
    scrolls: true,
  }));
}
