import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map, startWith } from 'rxjs';
import { AccountMenuService } from './account-menu.service';

const BONUSES = '/br/meus-bonus';
const DOCUMENTS = ['/br/configurações/meus-documentos', '/br/configurações/meus-documentos-celular'];

/** Leads from each account page to the others. */
@Component({
  selector: 'account-menu',
  imports: [RouterLink, RouterLinkActive],
  templateUrl: './account-menu.component.html',
  styleUrl: './account-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMenuComponent {
  private readonly service = inject(AccountMenuService);
  private readonly router = inject(Router);
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');

  protected readonly isUserAccountFullRegistered = toSignal(inject(UserQueries).isUserAccountFullRegistered());
  /** Two entries stand for several pages, but lead to one of them. */
  protected readonly isAt = toSignal(
    this.router.events.pipe(
      filterNavigationEnd,
      startWith(undefined),
      map(() => ({ bonuses: this.isActive(BONUSES), documents: DOCUMENTS.some((page) => this.isActive(page)) })),
    ),
    { requireSync: true },
  );

  constructor() {
    afterNextRender(() => (this.bar().nativeElement.scrollLeft = this.service.menuLastScrollLeft));
  }

  protected onScroll(): void {
    this.service.menuLastScrollLeft = this.bar().nativeElement.scrollLeft;
  }

  private isActive(page: string): boolean {
    return this.router.isActive(page, {
      paths: 'subset',
      queryParams: 'ignored',
      fragment: 'ignored',
      matrixParams: 'ignored',
    });
  }
}
