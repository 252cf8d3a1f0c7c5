/*
 * Draws nothing: the element has an empty template and no inputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'match-vizu-type-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchVizuTypeFilterComponent {}
