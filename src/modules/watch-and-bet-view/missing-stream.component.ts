import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import type { MissingStream } from '@modules/single-match-view/single-match-pictures';

/** In the place of the stream: why there is none, and what the user can do about it. */
@Component({
  selector: 'missing-stream',
  template: `
    @switch (reason()) {
      @case ('signIn') {
        <p>Faça o login para assistir a este jogo.</p>
        <button type="button" class="btn btn--main" (click)="navigation.navigateToLogin()">entrar</button>
      }
      @case ('deposit') {
        <p>Faça um depósito para assistir a este jogo.</p>
        <button type="button" class="btn btn--main" (click)="navigation.navigateToDeposit()">depósito</button>
      }
      @default {
        <p>Não foi possível carregar a transmissão.</p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: var(--kv-s4);
      height: 100%;
      padding: 0 var(--kv-s4);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingStreamComponent {
  readonly reason = input.required<MissingStream>();

  protected readonly navigation = inject(NavigationService);
}
