/*
 * Renders a fixed alert while the isOnline signal is false, and nothing otherwise. The template
 * reads the signal, so a change of connection refreshes the view despite OnPush. The styles then
 * settle where the alert stands: above the navigation by default, one layer above a betslip that
 * is open as a modal, and to the left of one that stands beside the page from 700px on.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HeightTokenDirective } from '@modules/shared/directives/height-token.directive';
import { NetworkConnectionService } from '@modules/shared/device/network-connection.service';

/** Warns while the device has no connection: the odds on the screen may be old. */
@Component({
  selector: 'offline-notification',
  imports: [HeightTokenDirective],
  template: `
    @if (!isOnline()) {
      <div class="offline-notification" role="alert" heightToken="--kv-warning">
        Parece que a sua conexão com a Internet foi perdida, as odds apresentadas podem ser inválidas, o aplicativo
        funciona no modo offline.
      </div>
    }
  `,
  styles: `
    .offline-notification {
      position: fixed;
      right: var(--kv-gutter);
      bottom: calc(var(--kv-nav) + var(--kv-safe-bottom) + var(--kv-foot));
      left: var(--kv-gutter);
      z-index: var(--kv-z-header);
      max-width: 440px;
      margin: 0 auto var(--kv-s2);
      padding: var(--kv-s3);
      border-left: 4px solid var(--kv-note);
      border-radius: var(--kv-r1);
      background: var(--kv-paper);
      box-shadow: var(--kv-lift-float);
      font: var(--kv-type-small);
    }

    /* A phone's open betslip covers the page: the notice stands at the end of its picks. */
    :host-context(body:has(.betslip[aria-modal])) .offline-notification {
      bottom: calc(var(--kv-betslip-place, 0px) + var(--kv-safe-bottom));
      z-index: calc(var(--kv-z-betslip) + 1);
    }

    /* On its side the phone scrolls the whole betslip. */
    @media (max-height: 480px) {
      :host-context(body:has(.betslip[aria-modal])) .offline-notification {
        bottom: var(--kv-safe-bottom);
      }
    }

    /* The betslip stands beside the page. */
    @media (min-width: 700px) {
      :host-context(html:not([data-screen]) body.betslip-visible) .offline-notification {
        right: calc(var(--kv-betslip) + var(--kv-gutter));
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineNotificationComponent {
  /**
   * The browser's own state bridges the time until isConnected$ first emits, so a device that
   * starts offline gets the alert at the first rendering. toSignal needs the injection context of
   * a field initializer and ends its subscription when the component is destroyed.
   */
  protected readonly isOnline = toSignal(inject(NetworkConnectionService).isConnected$, {
    initialValue: navigator.onLine,
  });
}
