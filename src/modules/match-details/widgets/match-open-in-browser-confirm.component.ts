/*
 * Shows a box that sends the user from the app to the mobile site, to the match named in the query
 * parameter externalUrlForMatch. Confirming builds the address from that path, opens it and then
 * closes the box; the other button just closes it. Both ways end in closeModal, which takes the
 * parameter out again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isAppPath } from '@modules/shared/helpers/address';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';

/** Offers to watch a match in the phone's browser: some streams don't play inside the app. */
@Component({
  selector: 'match-open-in-browser-confirm',
  imports: [ModalComponent],
  template: `
    <app-modal>
      <ng-container modal-title>Stream not available</ng-container>
      <div modal-content-type="standard">
        <div class="sb-modal__text">
          <p>
            Due to the Twitch provider's lack of support for mobile applications, the streams only work on browsers.
          </p>
          <p>
            We apologize for this inconvenience. You can still watch the stream on your mobile browser. We will redirect
            you when you click "Open stream" below.
          </p>
        </div>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--main" (click)="confirm()">Open stream</button>
          <span class="sb-choice-separator">ou</span>
          <button type="button" class="btn btn--big btn--quiet" (click)="closeModal()">Fechar</button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchOpenInBrowserConfirmComponent {
  /**
   * A snapshot, read once: parameters that change while the box is open are not seen.
   */
  private readonly queryParams = inject(ActivatedRoute).snapshot.queryParams;
  private readonly site = inject(EnvironmentHelper).environment.baseUrl.mobile;
  private readonly modalOutlet = inject(ModalOutletService);

  /** Without a match it only closes. */
  protected confirm(): void {
    const path: unknown = this.queryParams['externalUrlForMatch'];
    if (typeof path === 'string' && isAppPath(path)) {
      // Only the first slash is dropped, "/a/b" becoming "a/b", so the site's base address has to
      // end with one.
      const address = new URL(this.site + path.replace('/', ''));
      // Carries the e-sport mark over to the site; any non-empty value counts, and it is written
      // as "true".
      if (this.queryParams['fromEsport']) {
        address.searchParams.set('fromEsport', 'true');
      }
      navigateToExternalUrl(address.href);
    }
    this.closeModal();
  }

  protected closeModal(): void {
    // In Angular's query parameters null means removal, so the path doesn't linger in the address.
    void this.modalOutlet.close({ queryParams: { externalUrlForMatch: null } });
  }
}
