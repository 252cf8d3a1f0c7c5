/*
 * Shows plain links of several kinds beside buttons that send messages to the app. A press hands
 * the whole message entry to send, which dispatches it as a DOM event; the reaction is left to
 * whoever listens.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What the elements of the web-components bundle ask of the app. */
const MESSAGES = [
  { name: 'Ir para a ajuda', kind: 'navigateByUrl', payload: '/br/ajuda' },
  { name: 'Ir para o Bet Builder', kind: 'navigateToPlace', payload: 'betBuilderPage' },
  { name: 'Abrir o login', kind: 'navigateToModal', payload: 'login' },
  { name: 'Abrir o cadastro', kind: 'navigateToFragment', payload: 'modal-register' },
  { name: 'Tirar o fragmento', kind: 'clearFragment', payload: 'merge' },
];

@Component({
  selector: 'links-section',
  template: `
    <ul>
      <li><a href="/br/ajuda/">Página do aplicativo</a></li>
      <li><a [href]="outside">Outro site</a></li>
      <li><a href="/regulamento.pdf">Documento</a></li>
      <li><a href="mailto:ajuda@korvano.example">E-mail</a></li>
      <li><a href="tel:+551140028922">Telefone</a></li>
    </ul>
    <div class="buttons">
      @for (message of messages; track message) {
        <button type="button" class="btn btn--quiet" (click)="send(message)">{{ message.name }}</button>
      }
    </div>
  `,
  styles: `
    ul {
      margin-bottom: var(--kv-s3);
    }
    li {
      padding: var(--kv-s2) 0;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kv-s2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinksSectionComponent {
  protected readonly messages = MESSAGES;
  /**
   * The host includes the port, so at localhost:4200 the link leads to regulador.localhost:4200,
   * which is another origin than the app's own.
   */
  protected readonly outside = `${location.protocol}//regulador.${location.host}/`;

  protected send(detail: object): void {
    // A CustomEvent does not bubble unless told to, so an ordinary listener has to sit on
    // document, not on window.
    document.dispatchEvent(new CustomEvent('zvkRouterMessage', { detail }));
  }
}
