/*
 * Turns the id of a match into the subject of the provider's frame and tells the shared service
 * that such a page is open.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input } from '@angular/core';
import { PlayerBetsFrameComponent } from './player-bets-frame.component';
import { PlayerBetsService } from './player-bets.service';

/** The provider's page of bets on the players of one match. */
@Component({
  selector: 'player-bets-event-widget',
  imports: [PlayerBetsFrameComponent],
  template: '<player-bets-frame page="widgets" [subject]="subject()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsEventWidgetComponent {
  readonly eventId = input.required<string>();

  /**
   * For match '77' the frame's address gets event=77. The constant assertion keeps the pair a
   * tuple, as the frame's input requires.
   */
  protected readonly subject = computed(() => ['event', this.eventId()] as const);

  constructor() {
    const { isVisible$ } = inject(PlayerBetsService);
    // Other parts read this flag from the root service, which outlives the component, so it must
    // be taken back on destruction.
    isVisible$.next(true);
    inject(DestroyRef).onDestroy(() => isVisible$.next(false));
  }
}
