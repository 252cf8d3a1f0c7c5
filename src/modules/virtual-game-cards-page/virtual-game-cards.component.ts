/*
 * Puts the menu and the outlet for the open game into one element and provides Loader and
 * VirtualGameCards itself. Both therefore live as long as the section, and the menu and the
 * component in the outlet get the same instances.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { Loader } from '@modules/core/loading/loader';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { BodyClass } from '@modules/shared/directives/body-class';
import { VirtualGameCards } from './virtual-game-cards';
import { VirtualGameCardsMenuComponent } from './virtual-game-cards-menu.component';

/** The section of the card games: its menu, and above it the game that is open. */
@BodyClass(['temp-new-body-bg'], ['korvanocom'])
@Component({
  selector: 'virtual-game-cards',
  imports: [RouterOutlet, VirtualGameCardsMenuComponent],
  providers: [Loader, VirtualGameCards],
  template: `
    <div class="sb-vr-sports">
      <virtual-game-cards-menu />
      <router-outlet />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualGameCardsComponent {
  constructor() {
    injectWholeWidth();
  }
}
