import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OptInComponent } from '@modules/opt-in/opt-in.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** A picture as the content service puts it into a promotion's text. Its style sheet knows the marks of the app. */
@Component({
  selector: 'promotions-section',
  imports: [OptInComponent, ZvkIconComponent],
  template: `
    <div class="picture" data-image-promotion-id="rodada-do-planalto">
      <button type="button" data-part="coupon"><zvk-icon name="coupon" /> Cupom da rodada</button>
      <button type="button" data-part="trophy"><zvk-icon name="bonus" /> Prêmio da rodada</button>
    </div>
    <opt-in />
  `,
  styles: `
    .picture {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--kv-s2);
    }
    button {
      min-height: 96px;
      text-align: center;
      border: 1px dashed var(--kv-edge);
      color: var(--kv-ink-2);
    }
    zvk-icon {
      display: block;
      margin: 0 auto var(--kv-s2);
      font-size: 32px;
    }
    .ipromo-on {
      color: var(--kv-pen);
    }
    .ipromo-active {
      border-style: solid;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionsSectionComponent {}
