/*
 * Turns the account streams of AuthorizationService into signals for a one-line account display.
 * The template reads these signals and calls the two navigation services directly, which is why
 * those are not private. Logging out only opens a modal here.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** The ways in for a visitor; name, money and the way out for a signed-in user. */
@Component({
  selector: 'account-line',
  imports: [StakePipe],
  templateUrl: './account-line.component.html',
  styleUrl: './account-line.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountLineComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly modalOutlet = inject(ModalOutletService);
  protected readonly navigation = inject(NavigationService);
  protected readonly zvkNavigation = inject(NavigationZvkService);

  /**
   * Undefined, and so falsy, until the stream has emitted; the signals below start the same way.
   */
  protected readonly isLoggedIn = toSignal(this.authorization.isLoggedIn);
  protected readonly balance = toSignal(this.authorization.balance);
  protected readonly bonusBalance = toSignal(this.authorization.bonusBalance);
  protected readonly currency = toSignal(this.authorization.currency);
  private readonly info = toSignal(this.authorization.infoResponseSubject$);
  /**
   * An empty text stands in while the user's details are absent or carry no first name.
   */
  protected readonly firstName = computed(() => this.info()?.first_name ?? '');

  /**
   * The session isn't ended in this component, which only asks for the modal by its name.
   */
  protected logOut(): void {
    void this.modalOutlet.open('logout');
  }
}
