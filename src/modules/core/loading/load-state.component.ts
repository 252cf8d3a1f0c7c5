import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { of } from 'rxjs';
import { Loader } from './loader';

/**
 * Stands in for a list or page that has nothing to show: it loads, it could not load, or there is nothing. What is there
 * already stays while it loads again.
 */
@Component({
  selector: 'load-state',
  imports: [LoadFailedComponent, NoContentComponent, PreloaderComponent],
  templateUrl: './load-state.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadStateComponent {
  /** What was loaded; unset until it has come. An empty list is nothing to show. */
  readonly content = input<unknown>();
  readonly failedText = input('Não foi possível carregar.');
  readonly emptyText = input('');
  /** For a screen without a `Loader`. */
  readonly isLoading = input(false);
  readonly hasFailed = input(false);
  /** The user wants another try. A `Loader` knows it already. */
  readonly retry = output();

  private readonly loader = inject(Loader, { optional: true });
  private readonly loaderFailed = toSignal(this.loader?.failed$ ?? of(false));

  protected readonly state = computed(() => {
    const content = this.content();
    if (this.loaderFailed() || this.hasFailed()) {
      return 'failed';
    }
    if (Array.isArray(content) ? content.length > 0 : content) {
      return 'full';
    }
    return this.isLoading() || (this.loader && content === undefined) ? 'loading' : 'empty';
  });

  protected onRetry(): void {
    this.loader?.retry();
    this.retry.emit();
  }
}
