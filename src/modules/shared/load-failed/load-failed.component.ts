import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** The one line for everything that could not load, with another try. */
@Component({
  selector: 'load-failed',
  template: `
    <p role="alert">{{ text() }}</p>
    <button type="button" class="btn btn--quiet" (click)="retry.emit()">Tentar novamente</button>
  `,
  styleUrl: './load-failed.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  readonly text = input('Não foi possível carregar os jogos.');
  readonly retry = output();
}
