/*
 * Chooses between two views by one setting of the environment: the content component when the
 * headless service is enabled, otherwise the empty state with its text, which the empty content
 * list brings about.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';

/** How bets on single players work. Only the headless content service tells. */
@Component({
  selector: 'player-bets-instruction-wrapper',
  imports: [LoadStateComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <load-state emptyText="Não há descrição" [content]="[]" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsInstructionWrapperComponent {
  /**
   * Read once when the component is created, as a plain value and not a signal, so the choice
   * holds for its lifetime.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
