/*
 * Shows what can stand in a list's place while it loads, when it is empty and when loading has
 * failed. Only the failed state has a handler here, and it raises the count in its example's
 * heading.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { KitExampleComponent } from '../kit-example.component';

@Component({
  selector: 'lists-section',
  imports: [KitExampleComponent, LoadFailedComponent, NoContentComponent, PreloaderComponent],
  template: `
    <kit-example class="is-wide" name="carregando"><preloader [isLoading]="true" /></kit-example>
    <kit-example class="is-wide" name="vazia, dentro do carregador">
      <preloader [isEmpty]="true">Nenhum jogo encontrado.</preloader>
    </kit-example>
    <kit-example class="is-wide" name="vazia"><no-content /></kit-example>
    <kit-example class="is-wide" [name]="'não carregou; novas tentativas: ' + retries()">
      <load-failed (retry)="retries.set(retries() + 1)" />
    </kit-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListsSectionComponent {
  /**
   * Counts retry events and nothing more: no request is made, so the failed state stays on display
   * after a press.
   */
  protected readonly retries = signal(0);
}
