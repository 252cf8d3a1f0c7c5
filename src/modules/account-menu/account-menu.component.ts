/*
 * Lists the account pages as links and marks the one being shown. The list is computed again after
 * each finished navigation and when the registration state changes, so both the marks and the set
 * of entries keep up. The scroll position of the bar lives in a root service that outlasts the
 * component: each scroll writes it, and the next instance reads it back after its first render.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { UserQueries } from '@modules/shared/user/user-queries';
import { AccountMenuService } from './account-menu.service';

interface MenuEntry {
  readonly name: string;
  readonly address: string;
  /** For an entry that stands for several pages, but leads to one of them. */
  readonly pages?: readonly string[];
  /**
   * Keeps the entry out of the menu until the account is fully registered.
   */
  readonly isForWholeAccounts?: boolean;
}

const ENTRIES: readonly MenuEntry[] = [
  { name: 'informações', address: '/br/configurações/perfil' },
  { name: 'Codigo promocional', address: '/br/configurações/código promocional' },
  { name: 'Cupom', address: '/br/configurações/cupom' },
  { name: 'Editar', address: '/br/configurações/editar-perfil' },
  { name: 'Senhas', address: '/br/configurações/alterar-senha-e-codigo-pin' },
  { name: 'Saldo', address: '/br/meus-bonus/disponível', pages: ['/br/meus-bonus'] },
  {
    name: 'Documentos',
    address: '/br/configurações/meus-documentos-celular',
    pages: ['/br/configurações/meus-documentos', '/br/configurações/meus-documentos-celular'],
    isForWholeAccounts: true,
  },
  { name: 'Retirada em processamento', address: '/br/pagamentos/aguardando-retiradas' },
  { name: 'Jogo responsável', address: '/br/configurações/jogo-responsavel' },
  { name: 'caixa de entrada', address: '/br/configurações/caixa de entrada' },
];

/** Leads from each account page to the others. */
@Component({
  selector: 'account-menu',
  imports: [RouterLink, ScrollIntoActiveVisibleDirective],
  templateUrl: './account-menu.component.html',
  styleUrl: './account-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMenuComponent {
  private readonly service = inject(AccountMenuService);
  private readonly router = inject(Router);
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');

  private readonly isUserAccountFullRegistered = toSignal(inject(UserQueries).isUserAccountFullRegistered());
  private readonly navigationEnd = toSignal(this.router.events.pipe(filterNavigationEnd));
  protected readonly entries = computed(() => {
    // Read only to depend on it: `router.isActive` is no signal, so without this line a navigation
    // would not move the mark.
    this.navigationEnd();
    // The registration signal is undefined before its first value, which hides `Documentos` for
    // that time. An entry without `pages` is checked against its own address.
    return ENTRIES.filter(({ isForWholeAccounts }) => !isForWholeAccounts || this.isUserAccountFullRegistered()).map(
      ({ name, address, pages = [address] }) => ({
        name,
        address,
        isActive: pages.some((page) => this.isActive(page)),
      }),
    );
  });

  constructor() {
    // The bar can be scrolled only once it has been rendered, so the stored position waits for
    // that.
    afterNextRender(() => (this.bar().nativeElement.scrollLeft = this.service.menuLastScrollLeft));
  }

  protected onScroll(): void {
    this.service.menuLastScrollLeft = this.bar().nativeElement.scrollLeft;
  }

  /**
   * With `subset`, a page also counts as active while a page beneath it is shown: `/br/meus-bonus`
   * matches `/br/meus-bonus/disponível`.
   */
  private isActive(page: string): boolean {
    return this.router.isActive(page, {
      paths: 'subset',
      queryParams: 'ignored',
      fragment: 'ignored',
      matrixParams: 'ignored',
    });
  }
}
