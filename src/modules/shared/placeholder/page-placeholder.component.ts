import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectBreadcrumb } from '@store/router.selector';

/** Stands where a page will be: its name, the way to it, and that it is still to come. */
@Component({
  selector: 'page-placeholder',
  imports: [RouterLink],
  templateUrl: './page-placeholder.component.html',
  styleUrl: './page-placeholder.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagePlaceholderComponent {
  protected readonly breadcrumb = inject(Store).selectSignal(selectBreadcrumb);
  protected readonly label = computed(() => this.breadcrumb().at(-1)?.label);
}
