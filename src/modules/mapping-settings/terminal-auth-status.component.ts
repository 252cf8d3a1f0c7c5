import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import '@modules/core/api/terminal/terminal-host';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { readTerminalRefusal } from './read-terminal-refusal';

/** Whether the operator has let this device in, and for which shop. */
@Component({
  selector: 'terminal-auth-status',
  template: `
    @if (error() || answer()) {
      <dl class="facts">
        <div class="facts__entry">
          <dt>Status de autorização</dt>
          <dd>
            <span class="state-word" [class]="error() ? 'red error' : 'green success'">
              {{ error() ? 'Não autorizado' : 'Autorizado.' }}
            </span>
          </dd>
        </div>
        @for (fact of facts(); track fact[0]) {
          <div class="facts__entry">
            <dt>{{ fact[0] }}:</dt>
            <dd>{{ fact[1] }}</dd>
          </div>
        }
      </dl>
    }
  `,
  styles: 'dd { white-space: normal; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TerminalAuthStatusComponent {
  private readonly authorization = inject(AuthorizationService);
  protected readonly answer = toSignal(this.authorization.terminalAuthResponse$);
  /** It stands until the device is let in. */
  private readonly refusal = toSignal(this.authorization.terminalAuthErrorResponse$);
  protected readonly error = computed(() => readTerminalRefusal(this.refusal()));
  private readonly hasPublicKey = !!window.TerminalGetMoneyDepositPublicKey?.();

  protected readonly facts = computed((): (readonly [string, unknown])[] => {
    const answer = this.answer();
    if (this.error() || !answer) {
      return [['Erro', this.error()]];
    }
    const { location, type, login, hasToken } = answer;
    return [
      ['Endereço', location?.address],
      ['Nome', location?.name],
      ['Agente', location?.agent],
      ['Tipo', type],
      ...(type === 'terminal'
        ? ([
            ['Login', login],
            ['Token', hasToken],
          ] as const)
        : []),
      ['chave pública', this.hasPublicKey],
    ];
  });

  constructor() {
    this.authorization.refreshSession(true);
  }
}
