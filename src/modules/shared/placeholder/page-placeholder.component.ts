import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectBreadcrumb } from '@store/router.selector';

/** Stands where a page will be: its name, and that it is still to come. */
@Component({
  selector: 'page-placeholder',
  templateUrl: './page-placeholder.component.html',
  styleUrl: './page-placeholder.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagePlaceholderComponent {
  private readonly breadcrumb = inject(Store).selectSignal(selectBreadcrumb);
  protected readonly label = computed(() => this.breadcrumb().at(-1)?.label);
}
