import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { VipClub } from './vip-club';

/** What the club offers, box by box, and the way into it. */
@Component({
  selector: 'vip-club',
  imports: [CenterElementDirective, DecimalPipe],
  templateUrl: './vip-club.component.html',
  styleUrl: './vip-club.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VipClubComponent {
  readonly club = input.required<VipClub>();

  private readonly navigation = inject(NavigationService);

  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly selectedIndex = signal<number | undefined>(undefined);

  protected onRegister(): void {
    void this.navigation.navigateToRegister();
  }

  protected onPayments(): void {
    void this.navigation.navigateToPayment();
  }
}
