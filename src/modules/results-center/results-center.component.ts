import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { ResultsService } from '@modules/core/api/results/results.service';
import { hideSideColumns } from '@modules/main-site-container/hide-side-columns';

/** Holds the results of finished matches: sports, the matches of one, and the outcomes of one of these. */
@Component({
  selector: 'results-center',
  imports: [RouterOutlet],
  template: '<section class="sb-results"><router-outlet /></section>',
  // Its pages show what a service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class ResultsCenterComponent {
  constructor() {
    const results = inject(ResultsService);
    inject(ActivatedRoute)
      .data.pipe(takeUntilDestroyed())
      .subscribe(({ itemsPerPage }) => (results.itemsPerPage = itemsPerPage as number));
    hideSideColumns();
  }
}
