import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { range } from '@modules/shared/helpers/pure-utils';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';

/** As many as a phone shows. */
const ROWS = 8;

/**
 * Holds the place of a list until it has loaded: headings and rows without text, of the same size.
 * When the list can't load, it says so and offers another try.
 */
@Component({
  selector: 'matches-loading',
  imports: [LoadFailedComponent],
  template: `
    @if (hasFailed()) {
      <load-failed (retry)="packages.retry()" />
    } @else {
      <div role="status" aria-label="Carregando">
        @for (heading of lines(); track heading) {
          <div class="skeleton heading"><i></i></div>
        }
        @for (row of rows(); track row) {
          <div class="skeleton skeleton--match"><i></i><i></i><i></i><i></i></div>
        }
      </div>
    }
  `,
  styleUrl: './matches-loading.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesLoadingComponent {
  /** How many headings stand above the first row. */
  readonly headings = input(3);
  /** How many matches will come, where that is known. */
  readonly matches = input<number>();

  protected readonly packages = inject(Loader);
  protected readonly hasFailed = toSignal(this.packages.failed$);
  protected readonly lines = computed(() => range(this.headings()));
  protected readonly rows = computed(() => range(Math.min(this.matches() || ROWS, ROWS)));
}
