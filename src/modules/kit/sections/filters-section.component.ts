/*
 * Shows the two time filters side by side: one keeps its choice in a shared service, the other in
 * the address. The label of the first displays the hours that the service currently holds.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TimeFiltersQueryParamsComponent } from '@modules/shared/time-filters/time-filters-query-params.component';
import { TimeFiltersComponent } from '@modules/shared/time-filters/time-filters.component';
import { TimeFiltersService } from '@modules/shared/time-filters/time-filters.service';
import { map } from 'rxjs';
import { KitExampleComponent } from '../kit-example.component';

@Component({
  selector: 'filters-section',
  imports: [KitExampleComponent, TimeFiltersComponent, TimeFiltersQueryParamsComponent],
  template: `
    <kit-example class="is-wide" [name]="'na memória: ' + (hours() ?? filters.hours) + ' h'"
      ><time-filters
    /></kit-example>
    <kit-example class="is-wide" name="no endereço"><time-filters-query-params /></kit-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiltersSectionComponent {
  protected readonly filters = inject(TimeFiltersService);
  /**
   * The message only says that something changed; the hours are read from the service. Until a
   * message arrives the signal is undefined, and the template falls back to the service's value.
   */
  protected readonly hours = toSignal(this.filters.getMessage().pipe(map(() => this.filters.hours)));
}
