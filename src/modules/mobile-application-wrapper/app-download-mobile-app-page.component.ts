/*
 * Loads the editors' description of the app and shows it as route content, together with its
 * scripts. The file passes through readPage, which turns it into content or null, and the same
 * signal feeds both the content and the load state beneath it. Inside the mobile app the component
 * sends the user to the home page instead.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CmsRouteContent } from '@modules/cms-route-container/cms-route';
import { CmsRouteContentComponent } from '@modules/cms-route-container/cms-route-content.component';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { entriesOf, isObject, isString } from '@modules/shared/helpers/pure-utils';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { PwaButtonDirective } from './pwa-button.directive';

/** The editors' page about the app, with their scripts. Who has the app already needs no such page. */
@BodyClass(['app-download-mobile-app-page'], ['korvanocom', 'ombrix', 'tessaro'])
@Component({
  selector: 'app-download-mobile-app-page',
  imports: [CmsRouteContentComponent, LoadStateComponent, PwaButtonDirective],
  template: `
    @if (page(); as page) {
      <cms-route-content addPWAToHomeScreen [content]="page" />
    }
    <load-state emptyText="Não há descrição" [content]="page()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppDownloadMobileAppPageComponent {
  /** Null while the editors have left it blank. */
  protected readonly page = injectContentFile((cms) => cms.getDownloadMobileAppV3Content(), readPage);

  /**
   * Checked once, on creation. The navigation isn't awaited, so the component is still built while
   * it runs.
   */
  constructor() {
    if (inject(MobileGuardService).isMobileApp) {
      void inject(NavigationService).navigateToHomePage();
    }
  }
}

/**
 * Accepts whatever was loaded: a file that isn't an object is read as an empty one, and so gives
 * null. Other content than text is written as text, so { content: 5 } gives '5'.
 */
function readPage(file: unknown): CmsRouteContent | null {
  const { content, scripts } = isObject(file) ? file : {};
  return content ? { content: String(content), scripts: entriesOf(scripts, isString) } : null;
}
