import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands above every list of bonuses. */
@Component({
  selector: 'bonus-release-note',
  template: `
    <p class="page-note">
      Seu bônus será liberado em até 20-60 minutos após a liquidação da última aposta aberta paga com fundos de bônus.
      Os fundos de bônus serão transferidos aos fundos próprios do jogador somente se todas as apostas feitas utilizando
      os fundos de bônus forem liquidadas e com a publicação do resultado final do evento. Apostas canceladas e
      devolvidas não estão incluídas nos requisitos de apostas.
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusReleaseNoteComponent {}
