/*
 * Wraps the bonus in a dialog and opens it when the login state turns true. Since autoOpen is off
 * in the template, the effect in the constructor is what shows it.
 */
import { ChangeDetectionStrategy, Component, effect, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BonusComponent } from './bonus.component';

/** Explains the betting bonus and shows the user's own. It opens once somebody is signed in. */
@Component({
  selector: 'bonus-modal',
  imports: [BonusComponent, ModalComponent],
  template: `
    <app-modal cssClasses="bonus" [autoOpen]="false">
      <ng-container modal-title>bônus</ng-container>
      <ng-container modal-content-type="standard">
        <h3>Utilizar Bônus.</h3>
        <p class="sb-modal__text">
          Ative seu bônus com um indicador de ganhos. Utilize nosso bônus grátis com uma ótima taxa para disparar seus
          ganhos! Se a sua aposta atender aos requisitos de bônus, o botão Bônus de Aposta será ativado no seu boletim.
          Basta pressionar Aposta Bônus para usá-lo e você já pode começar!
        </p>
        <bonus [index]="0" />
      </ng-container>
    </app-modal>
  `,
  styles: `
    h3 {
      margin-bottom: var(--kv-s2);
      font: var(--kv-type-label);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusModalComponent {
  private readonly frame = viewChild.required(ModalComponent);
  /**
   * Undefined until the first value arrives, which counts as signed out.
   */
  private readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);

  constructor() {
    // Runs again when the login state changes. Signing out doesn't close the dialog here, and
    // signing in after that calls show once more.
    effect(() => {
      if (this.isLoggedIn()) {
        this.frame().show();
      }
    });
  }
}
