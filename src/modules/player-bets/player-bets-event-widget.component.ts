import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'player-bets-event-widget',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsEventWidgetComponent {
  readonly eventId = input.required<string>();
}
