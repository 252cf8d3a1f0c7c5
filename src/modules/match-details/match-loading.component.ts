import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';

/** Holds the place of a match until it has loaded; when it can't, it says so and offers another try. */
@Component({
  selector: 'match-loading',
  imports: [LoadStateComponent],
  template: `
    @if (hasFailed()) {
      <load-state />
    } @else {
      <div class="skeleton" role="status" aria-label="Carregando">
        <div class="head"><i></i><i></i></div>
        @for (market of markets; track market) {
          <div class="market"><i></i><i></i><i></i></div>
        }
      </div>
    }
  `,
  styleUrl: './match-loading.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchLoadingComponent {
  protected readonly hasFailed = toSignal(inject(Loader).failed$);
  /** As many as a phone shows. */
  protected readonly markets = [1, 2, 3, 4, 5];
}
