/*
 * Draws one link for each card of the injected VirtualGameCards, and closes the visualization on
 * the top display when the menu is destroyed. One signal feeds both the list and the load state
 * below it; while it is undefined the loop draws nothing. A link carries the slug, a literal '--'
 * and the wallet id, which is the form that the section's child route matches.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { VirtualGameCards } from './virtual-game-cards';

/** The card games to choose from. */
@Component({
  selector: 'virtual-game-cards-menu',
  imports: [LoadStateComponent, RouterLink, ZvkIconComponent],
  template: `
    <section class="vr-sports">
      <h1 class="sb-headline"><span class="sb-headline__title vr-sports__title">jogos</span></h1>
      <ul class="vr-sports__list">
        @for (card of cards(); track card.walletId) {
          <li class="vr-sports-entry virtual-{{ card.listCssClass }}">
            <a class="sports-group" [routerLink]="['/br/jogos', card.slugName, '--', card.walletId]">
              <zvk-icon name="virtual-sports" />
              <span class="sports-group__name"><small>jogos</small> {{ card.name }}</span>
            </a>
          </li>
        }
      </ul>
      <load-state [content]="cards()" emptyText="A lista está vazia" />
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualGameCardsMenuComponent {
  protected readonly cards = inject(VirtualGameCards).cards;

  constructor() {
    const topDisplay = inject(TopDisplayService);
    // The service is injected beforehand, since this callback runs outside of an injection
    // context.
    inject(DestroyRef).onDestroy(() => topDisplay.closeVisualizationOnTopDisplay());
  }
}
