import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';

/** A tab for each discipline. The list below keeps the choice. */
@Component({
  selector: 'disciplines-tabs',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisciplinesTabsComponent {
  readonly disciplines = input<readonly SportsGroupApi2[] | null>();
  readonly activeDiscipline = input<SportsGroupApi2 | null>();
  readonly activeDisciplineChange = output<SportsGroupApi2>();
}
