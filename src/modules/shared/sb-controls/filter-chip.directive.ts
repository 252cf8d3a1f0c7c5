import { Directive, input } from '@angular/core';

/** One of the filters above a list: a chip that stays pressed while it is in force. */
@Directive({
  selector: 'button[filterChip]',
  host: {
    type: 'button',
    class: 'sb-bet-nav__item',
    '[class.is-active]': 'isActive()',
    '[attr.aria-pressed]': 'isActive()',
  },
})
export class FilterChipDirective {
  readonly isActive = input.required<boolean>({ alias: 'filterChip' });
}
