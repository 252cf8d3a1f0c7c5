import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { of } from 'rxjs';
import { Loader } from './loader';

declare const ngDevMode: unknown;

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
export class LoadStateComponent implements OnInit {
  /** What was loaded, as far as it has come. An empty list is nothing to show. */
  readonly content = input<unknown>();
  readonly failedText = input('Não foi possível carregar.');
  readonly emptyText = input('');
  /** For a screen without a `Loader`. */
  readonly isLoading = input<boolean>();
  readonly hasFailed = input<boolean>();
  /** The user wants another try. A `Loader` knows it already. */
  readonly retry = output();

  private readonly loader = inject(Loader, { optional: true });
  private readonly loaderFailed = toSignal(this.loader?.failed$ ?? of(false));
  private readonly isAnswered = toSignal(this.loader?.answered$ ?? of(true));

  protected readonly state = computed(() => {
    const content = this.content();
    if (this.loaderFailed() || this.hasFailed()) {
      return 'failed';
    }
    if (Array.isArray(content) ? content.length > 0 : content) {
      return 'full';
    }
    const isWaiting = this.loader && (content === undefined || !this.isAnswered());
    return this.isLoading() || isWaiting ? 'loading' : 'empty';
  });

  ngOnInit(): void {
    const isTold = this.isLoading() !== undefined || this.hasFailed() !== undefined || !!this.content();
    if (ngDevMode && !this.loader && !isTold) {
      throw new Error(
        'This <load-state> never learns how the loading goes: its component lacks "providers: [Loader]", or binds neither [isLoading] nor [hasFailed].',
      );
    }
  }

  protected onRetry(): void {
    this.loader?.retry();
    this.retry.emit();
  }
}
