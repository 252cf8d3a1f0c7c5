import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map, startWith } from 'rxjs';
import { AccountMenuService } from './account-menu.service';

const BONUSES = '/br/meus-bonus';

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

  protected readonly isUserAccountFullRegistered = toSignal(inject(AuthorizationService).isUserAccountFullRegistered());
  /** The entry stands for all bonus pages, but leads to one of them. */
  protected readonly isBonusPage = toSignal(
    this.router.events.pipe(
      filterNavigationEnd,
      startWith(undefined),
      map(() => this.checkIsBonusPage()),
    ),
  );

  constructor() {
    afterNextRender(() => (this.bar().nativeElement.scrollLeft = this.service.menuLastScrollLeft));
  }

  protected onScroll(): void {
    this.service.menuLastScrollLeft = this.bar().nativeElement.scrollLeft;
  }

  private checkIsBonusPage(): boolean {
    return this.router.isActive(BONUSES, {
      paths: 'subset',
      queryParams: 'ignored',
      fragment: 'ignored',
      matrixParams: 'ignored',
    });
  }
}
