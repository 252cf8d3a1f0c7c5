/*
 * Switches between loading dots and the projected notice for an empty result; loading wins when
 * both inputs are true. From init to destroy its trigger is registered with a shared service,
 * where other preloaders can look it up.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit, inject, input } from '@angular/core';
import { PreloaderService } from '../services/page/preloader.service';

/** Four dots while something loads; when it has loaded and is empty, what the screen says about that. */
@Component({
  selector: 'preloader',
  template: `
    @if (isLoading()) {
      <div class="sb-loader" role="status" aria-label="Carregando">
        <div></div>
        <div></div>
        <div></div>
        <div></div>
      </div>
    } @else if (isEmpty() && visibleEmptyListInfo) {
      <div class="empty-info"><ng-content /></div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreloaderComponent implements OnInit, OnDestroy {
  readonly isLoading = input(false);
  readonly isEmpty = input(false);
  readonly trigger = input<string>();

  protected visibleEmptyListInfo = true;

  private readonly preloaders = inject(PreloaderService);
  /**
   * The name as it was registered, so that destroy removes the same one even if the input has
   * changed since.
   */
  private ownTrigger?: string;

  ngOnInit(): void {
    this.ownTrigger = this.trigger();
    this.preloaders.addTrigger(this.ownTrigger);
    // Decided once, at init: a matches-list preloader keeps its notice hidden if sports-group-list
    // is active at that moment. Triggers that come or go later change nothing.
    this.visibleEmptyListInfo = !(
      this.ownTrigger === 'matches-list' && this.preloaders.activeTriggers.has('sports-group-list')
    );
  }

  ngOnDestroy(): void {
    this.preloaders.deleteTrigger(this.ownTrigger);
  }
}
