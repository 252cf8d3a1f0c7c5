import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileTopService } from '@modules/mobile-top/mobile-top.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** The signed-in user's own menu, under the user button of the header. */
@Component({
  selector: 'mobile-profile-menu',
  imports: [ZvkIconComponent],
  template: `
    <div class="side-menu side-menu--right" [class.is-active]="isVisible()">
      <nav class="side-menu-list" aria-label="Conta">
        <button type="button" class="side-menu-list__entry" (click)="logOut()">
          <zvk-icon name="logout" />
          <span class="side-menu-list__title">sair</span>
        </button>
      </nav>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileProfileMenuComponent {
  private readonly header = inject(MobileTopService);
  private readonly modalOutlet = inject(ModalOutletService);

  protected readonly isVisible = toSignal(this.header.profileMenuVisible$);

  protected logOut(): void {
    this.header.closeMenu$.next();
    void this.modalOutlet.open('logout');
  }
}
