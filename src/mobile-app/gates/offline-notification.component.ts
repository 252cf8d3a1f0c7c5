import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NetworkConnectionService } from '@modules/shared/device/network-connection.service';

/** Warns while the device has no connection: the odds on the screen may be old. */
@Component({
  selector: 'offline-notification',
  template: `
    @if (!isOnline()) {
      <div class="offline-notification" role="alert">
        Parece que a sua conexão com a Internet foi perdida, as odds apresentadas podem ser inválidas, o aplicativo
        funciona no modo offline.
      </div>
    }
  `,
  styles: `
    .offline-notification {
      position: fixed;
      right: var(--kv-gutter);
      bottom: calc(var(--kv-nav) + var(--kv-safe-bottom) + var(--kv-s2));
      left: var(--kv-gutter);
      z-index: var(--kv-z-header);
      max-width: 440px;
      margin: 0 auto;
      padding: var(--kv-s3);
      border-left: 4px solid var(--kv-note);
      border-radius: var(--kv-r1);
      background: var(--kv-paper);
      box-shadow: var(--kv-lift-float);
      font: var(--kv-type-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineNotificationComponent {
  protected readonly isOnline = toSignal(inject(NetworkConnectionService).isConnected$, {
    initialValue: navigator.onLine,
  });
}
