/*
 * Describes the side menu's entries and puts them together for one reader. What the reader may see
 * is passed in as plain flags, so the function injects nothing and gives the same list for the
 * same input. Array order is menu order, and the editors' entries have a fixed place in the
 * middle, right after the promotions.
 */
import { RouterLink } from '@angular/router';

export interface SideMenuEntry {
  readonly label: string;
  /** One of the app's own pictures. */
  readonly icon?: string;
  /** The whole address of another picture. */
  readonly image?: string;
  /**
   * Whatever a router link accepts: a path, a list of commands or a URL tree. Editors' entries use
   * the last, to keep their query.
   */
  readonly link: RouterLink['routerLink'];
  readonly isNeverActive?: boolean;
  /** Stands after the label. */
  readonly mark?: string;
}

/**
 * The flags are independent of each other here; the caller sees to it that a visitor isn't also a
 * merchant.
 */
export interface MenuReader {
  readonly isLoggedIn: boolean;
  readonly isMerchant: boolean;
  readonly isMobileApp: boolean;
  /**
   * Narrower than the device: the menu component also sets it to false on an Apple device if there
   * is no store entry for the locale.
   */
  readonly isIOS: boolean;
  /** Some of the user's bets can be cashed out now. */
  readonly hasEarlyCashout: boolean;
}

/**
 * Fills the outlet named "modal" and names no other, so the page in the main outlet stays below
 * the scanner.
 */
const SCANNER = ['/', { outlets: { modal: ['qrcode-scanner'] } }];

/** The pages that the side menu leads to, for the one who reads it; editors add some of their own. */
export function listSideMenuEntries(reader: MenuReader, contentEntries: readonly SideMenuEntry[]): SideMenuEntry[] {
  const { isLoggedIn, isMerchant, isMobileApp, isIOS, hasEarlyCashout } = reader;
  // Gives a list of one or of none, so that a hidden entry leaves no gap when it is spread into
  // the result.
  const only = (isShown: boolean, entry: SideMenuEntry) => (isShown ? [entry] : []);
  // In a browser off iOS, the list starts with the link to the app and has the bet check but no
  // version. In the app off iOS, it has the bet check and the version but no link to the app. With
  // `isIOS` set, both the bet check and the version are missing.
  return [
    ...only(!isMobileApp, {
      label: 'Aplicativo Para Dispositivos Móveis',
      icon: 'mobile-application',
      link: '/br/download-app-dispositivos-moveis',
    }),
    { label: 'Esportes', icon: 'sports/football', link: '/br/pre-jogos' },
    { label: 'Ao Vivo', icon: 'waves', link: '/br/ao vivo/única' },
    ...only(!isMerchant, { label: 'esportes virtuais', icon: 'virtual', link: '/br/esportes-virtuais' }),
    { label: 'Cash-out', icon: 'cashout', link: '/br/cashout' },
    { label: 'Clube Vip', icon: 'vip', link: '/br/clube-vip' },
    { label: 'Pagamentos', icon: 'visa', link: '/br/pagamentos' },
    {
      label: 'Minhas Apostas',
      icon: 'my-bets',
      link: '/br/minhas-apostas',
      mark: hasEarlyCashout ? ' Cash-out ' : undefined,
    },
    { label: 'Promoções', icon: 'megaphone', link: '/br/promocoes', isNeverActive: true },
    ...contentEntries,
    ...only(isLoggedIn, { label: 'códigos promocionais', icon: 'promocode', link: '/br/código promocional' }),
    { label: 'Ajuda', icon: 'help', link: '/br/ajuda' },
    ...only(!isIOS, { label: 'verificar aposta', icon: 'qr-code', link: SCANNER }),
    { label: 'Como Jogar', icon: 'instructions', link: '/br/como-jogar' },
    { label: 'Termos e Condições', icon: 'rules', link: '/br/termos-e-condicoes' },
    { label: 'Sobre Nós', icon: 'about', link: '/br/sobre-nos' },
    { label: 'Perguntas Frequentes', icon: 'question', link: '/br/perguntas frequentes' },
    ...only(isMobileApp && !isIOS, {
      label: 'versão do aplicativo',
      icon: 'application',
      link: '/br/versao-do-app',
    }),
    { label: 'Jogo Responsável', icon: 'gaming', link: '/br/jogo-responsavel' },
    { label: 'Localidades da KR', icon: 'map', link: '/br/localidades-da-kr' },
  ];
}
