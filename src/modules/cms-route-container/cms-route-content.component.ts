/*
 * Hands one page's content to a single element: its markup goes into the element's inner HTML, its
 * script addresses to the directive beside it. Both are read from the same input, so new content
 * changes both.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CmsRouteContent } from './cms-route';
import { CmsRouteService } from './cms-route.service';
import { CmsScriptDirective } from './cms-script.directive';

/** The markup of one of the editors' pages, with its scripts. */
@Component({
  selector: 'cms-route-content',
  imports: [CmsScriptDirective],
  template: '<div cmsScript [urls]="content().scripts" [innerHTML]="markup()"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsRouteContentComponent {
  readonly content = input.required<CmsRouteContent>();

  private readonly cmsRoute = inject(CmsRouteService);
  /**
   * A computed value keeps one wrapper object while the content stays the same. Calling the
   * service from the template would give a new object at every check, and the markup would be
   * inserted again.
   */
  protected readonly markup = computed(() => this.cmsRoute.safeContent(this.content().content));
}
