/*
 * Shows a fixed notice with two buttons and passes each click on to NavigationService. It keeps no
 * state and does not check who is signed in: MainMobileContainerComponent decides when the offer
 * is hidden.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';

/** Stands in place of the offer while only signed-in users may see it. */
@Component({
  selector: 'match-offer-for-logged-banner',
  template: `
    <section class="sb-text">
      <h1>Faça login ou registre-se agora, para<br />fazer apostas na korvano</h1>
      <p>Neste sábado, nossa oferta so estará visível apenas para usuários que estejam logados em suas contas</p>
      <div class="sb-modal__buttons">
        <button type="button" class="btn btn--big" (click)="navigateToLogin()">registrar</button>
        <p class="sb-choice-separator btn-register-hidden">ou</p>
        <button type="button" class="btn btn--big btn--main btn-register-hidden" (click)="navigateToRegister()">
          cadastre-se
        </button>
      </div>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchOfferForLoggedBannerComponent {
  private readonly navigation = inject(NavigationService);

  /**
   * Starts the navigation and does not wait for its outcome. The banner keeps no sign that one is
   * under way, so each further click asks for it again.
   */
  navigateToLogin(): void {
    void this.navigation.navigateToLogin();
  }

  navigateToRegister(): void {
    void this.navigation.navigateToRegister();
  }
}
