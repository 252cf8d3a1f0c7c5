/*
 * Tells players when their limits start anew and when a change of them takes effect. The text is
 * fixed but for the brand's name and the address for questions, which come from the environment.
 * No rule is worked out here, so the wording has to be kept in step by hand with what the server
 * does.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';

/** What players have to know of their limits. */
@Component({
  selector: 'limits-texts',
  template: `
    <div class="sb-text">
      <h1>Limites</h1>
      <p>
        A {{ environment.brandName }} oferece vários limites, que você mesmo define: de aposta, perda, depósito e sessão
        de jogo. Todos seguem o calendário do horário do servidor da {{ environment.brandName }}:
      </p>
      <ul>
        <li>Seu limite diário será redefinido à meia-noite</li>
        <li>Seu limite semanal será redefinido no domingo à meia-noite,</li>
        <li>Seu limite mensal será redefinido à meia-noite do último dia do mês.</li>
      </ul>
      <p>Uma mudança que torna um limite mais rigoroso vale na hora.</p>
      <p>Uma mudança que torna um limite menos rigoroso vale 24 horas depois de definida, por segurança.</p>
      @if (isUserFromUk()) {
        <p>
          Em caso de dúvidas, entre em contato conosco por meio do Chat ao Vivo, ou envie um e-mail para
          <a [href]="'mailto:' + support.emailUk">{{ support.emailUk }}</a> a qualquer momento.
        </p>
      } @else {
        <p>
          Em caso de quaisquer dúvidas, por favor, entre em contato conosco por meio do Chat ao Vivo, ou envie um e-mail
          para <a [href]="'mailto:' + support.email">{{ support.email }}</a> a qualquer momento.
        </p>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LimitsTextsComponent {
  /**
   * Chooses the closing paragraph, and with it emailUk or email.
   */
  readonly isUserFromUk = input.required<boolean>();
  protected readonly environment = inject(EnvironmentHelper).environment;
  /**
   * Has to stay below environment, which it reads: fields are initialised from top to bottom.
   */
  protected readonly support = this.environment.responsibleGaming;
}
