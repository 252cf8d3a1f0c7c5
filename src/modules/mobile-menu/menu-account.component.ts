/*
 * Turns the user's streams into signals for the template and sends presses on to the sign-in and
 * sign-out modals or to registration. Each of these presses emits entryUsed first, so the parent
 * hears of it before any navigation begins. The signals follow their streams by themselves; no
 * method here sets them.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { UserActivityControlComponent } from '@modules/session-timer/user-activity-control.component';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { WITHOUT_SIGN_IN_REASON } from '@modules/shared/services/navigation/sign-in-address';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map } from 'rxjs';
import { MenuBalanceComponent } from './menu-balance.component';

/** Who is signed in, or the ways to be. */
@Component({
  selector: 'menu-account',
  imports: [AssetsSrcDirective, MenuBalanceComponent, RouterLink, UserActivityControlComponent],
  templateUrl: './menu-account.component.html',
  styleUrl: './menu-account.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuAccountComponent {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);

  readonly entryUsed = output<void>();

  /**
   * Without an initial value these three signals are undefined until their streams emit, which a
   * template condition treats like false.
   */
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  /**
   * Missing user data gives undefined instead of an error.
   */
  protected readonly username = toSignal(this.user.infoResponseSubject$.pipe(map((info) => info?.login)));
  protected readonly isUserAccountFullRegistered = toSignal(this.user.isUserAccountFullRegistered());

  protected openModal(name: 'login-mobile' | 'logout'): void {
    this.entryUsed.emit();
    // Both modals open with the same query parameters, and the result isn't awaited.
    void this.modalOutlet.open(name, { queryParams: WITHOUT_SIGN_IN_REASON });
  }

  protected register(): void {
    this.entryUsed.emit();
    void this.navigation.navigateToRegister();
  }
}
