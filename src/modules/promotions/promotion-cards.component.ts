/*
 * Draws a list that its host has already loaded and filtered: the tabs, one card for each
 * promotion, and the load state below them. The open tab comes from the promotions service, where
 * the host page has set it, not from an input.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { CmsPromotion } from './cms-promotion';
import { PromotionItemComponent } from './promotion-item.component';
import { PromotionsService } from './promotions.service';

/** The current or the completed promotions, and the way between the two lists. */
@Component({
  selector: 'promotion-cards',
  imports: [LoadStateComponent, PromotionItemComponent, RouterLink],
  template: `
    <h1 class="visually-hidden">promoções</h1>
    @if (subPage(); as subPage) {
      <nav class="tab-bar" aria-label="Promoções">
        @for (tab of tabs; track tab.link) {
          <a
            class="tab-bar__item"
            [attr.aria-current]="subPage === tab.subPage ? 'page' : null"
            [class.is-active]="subPage === tab.subPage"
            [routerLink]="tab.link"
            >{{ tab.name }}</a
          >
        }
      </nav>
    }
    @for (promotion of promotions(); track promotion.index) {
      <promotion-item [cmsPromotion]="promotion" [type]="type()" />
    }
    <load-state emptyText="A lista está vazia" [content]="promotions()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionCardsComponent {
  /** Unset until they have come. */
  readonly promotions = input<readonly CmsPromotion[]>();
  /**
   * Unset for the current promotions. It is handed on to the cards, which choose their address by
   * it.
   */
  readonly type = input<'completed-promotions'>();

  /**
   * The source is a BehaviorSubject and the host sets it before this component exists, so the
   * right tab is marked from the first rendering. Null hides the tabs altogether.
   */
  protected readonly subPage = toSignal(inject(PromotionsService).promotionSubPage$);
  /**
   * The compiler sees subPage here as a plain string, so a value that differs from
   * PromotionSubPage would go unnoticed and its tab would never be marked.
   */
  protected readonly tabs = [
    { name: 'atual', subPage: 'open', link: '/br/promocoes' },
    { name: 'concluído', subPage: 'closed', link: '/br/promocoes/promocoes-concluidas/' },
  ];
}
