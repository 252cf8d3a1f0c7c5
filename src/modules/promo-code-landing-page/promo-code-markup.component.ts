/*
 * Loads one content file and reduces it to a single signal that steers the whole template. A
 * usable file brings up the hero and the editors' content together; without one, neither is
 * rendered. The load state gets the same value in both cases. The component provides its own
 * Loader, so its loading state isn't shared with other pages.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CmsRouteContent } from '@modules/cms-route-container/cms-route';
import { CmsRouteContentComponent } from '@modules/cms-route-container/cms-route-content.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { PromoCodeHeroComponent } from './promo-code-hero.component';

/** The page of brands whose editors write all of it below its head, with scripts of its own. */
@Component({
  selector: 'promo-code-markup',
  imports: [CmsRouteContentComponent, LoadStateComponent, PromoCodeHeroComponent],
  template: `
    @if (description(); as content) {
      <promo-code-hero />
      <cms-route-content class="sb-text" [content]="content" />
    }
    <load-state emptyText="Não há descrição" [content]="description()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoCodeMarkupComponent {
  /**
   * Content that is missing or empty turns the whole file into null: { content: '', scripts:
   * ['/a.js'] } shows nothing, and its scripts aren't passed on either.
   */
  protected readonly description = injectContentFile(
    (cms) => cms.getPromoCodePageV2(),
    (file): CmsRouteContent | null => (isObject(file) && file['content'] ? file : null),
  );
}
