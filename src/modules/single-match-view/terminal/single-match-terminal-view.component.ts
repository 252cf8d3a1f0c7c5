import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { SingleMatchStore } from '../single-match-store';
import { SingleMatchViewComponent } from '../single-match-view.component';

/** The page of one first-generation match on a shop's machine, whose second screen shows the match, too. */
@Component({
  selector: 'single-match-terminal-view',
  imports: [SingleMatchViewComponent],
  template: '<single-match-view />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleMatchTerminalViewComponent {
  private readonly topDisplay = inject(TopDisplayService);
  private readonly store = viewChild(SingleMatchViewComponent, { read: SingleMatchStore });
  /** Of the match that has a picture; null for one without, and nothing while the match is still to come. */
  private readonly pictureId = computed(() => {
    const store = this.store();
    const match = store?.match();
    return match && (store?.pictures.hasStatistics() ? match.id : null);
  });
  private isShown = false;

  constructor() {
    const isDisplayReady = toSignal(this.topDisplay.getMainDisplayInitialized(), { equal: () => false });
    effect(() => {
      // A second screen that begins anew has to be told once more.
      isDisplayReady();
      const id = this.pictureId();
      if (id) {
        untracked(() => this.show());
      } else if (id === null && this.isShown) {
        // That was another match.
        this.isShown = false;
        this.topDisplay.closeVisualizationOnTopDisplay();
      }
    });
    effect(() => {
      if (this.store()?.pictures.hasStatisticsFailed()) {
        this.topDisplay.closeVisualizationOnTopDisplay();
      }
    });
    inject(DestroyRef).onDestroy(() => this.topDisplay.sendAction(TopDisplayAction.VIDEO));
  }

  /** Its markets stay here: they are many, and hold one another. */
  private show(): void {
    this.isShown = true;
    const match = { ...this.store()?.match(), markets: undefined, primaryMarkets: undefined };
    this.topDisplay.sendAction(TopDisplayAction.MATCH, { match });
  }
}
