import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'search-matches',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchMatchesComponent {
  readonly isVisible = input(false);
}
