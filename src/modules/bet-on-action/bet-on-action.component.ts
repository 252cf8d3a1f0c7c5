/*
 * Frames the pages of the game, so that the body classes and the width hold for whichever one the
 * outlet shows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { BodyClass } from '@modules/shared/directives/body-class';

/** The section of the game. */
@BodyClass(['quick-menu-hidden'], ['tessaro'])
@Component({
  selector: 'bet-on-action',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetOnActionComponent {
  constructor() {
    // Needs an injection context, which the constructor gives.
    injectWholeWidth();
  }
}
