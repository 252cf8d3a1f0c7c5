import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'favourites-menu-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesMenuButtonComponent {
  /** It stands in a row of tabs. */
  readonly inline = input(false);
}
