/*
 * Shows the explanation of cash-out that a content file holds, and offers a way to the login. The
 * file passes through a reader that turns it into a list of parts, which the template gets
 * together with the state of the login. The loader is provided here, so each instance of the page
 * has its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { readCashoutExplanations } from './cashout-explanation';

/** What cash-out is, from the content files. */
@Component({
  selector: 'cashout-page',
  imports: [AssetsSrcDirective, HtmlPipe, LoadStateComponent],
  templateUrl: './cashout-page.component.html',
  styleUrls: ['../shared/landing/landing.scss', './cashout-page.component.scss'],
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CashoutPageComponent {
  private readonly navigation = inject(NavigationService);

  /**
   * The reader makes an empty list of a file that is missing or no list, so the template has to
   * cope with no parts at all.
   */
  protected readonly description = injectContentFile((cms) => cms.getCashout(), readCashoutExplanations);
  /**
   * Undefined until the stream has given its first value, which a template that tests for false
   * must tell apart from signed out.
   */
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);

  protected navigateToLogin(): void {
    void this.navigation.navigateToLogin();
  }
}
