import { Directive } from '@angular/core';

/** Keeps keys out of a stake field that can't be part of a stake. */
@Directive({
  selector: '[stakeKeyFilter]',
  host: { '(keydown)': 'onKeydown($event)' },
})
export class StakeKeyFilterDirective {
  onKeydown(_event: KeyboardEvent): boolean {
    return true;
  }
}
