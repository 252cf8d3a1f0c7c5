/*
 * Shows a banner for as long as the service's stream holds a truthy value, and hands both button
 * presses back to the service. It keeps no state of its own, so neither button hides the banner
 * directly: that takes a new value from the stream.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PwaService } from '@modules/pwa/pwa.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Offers to put the app on the home screen. */
@Component({
  selector: 'pwa-notification',
  imports: [AsyncPipe, ZvkIconComponent],
  template: `
    @if (showPWABanner$ | async) {
      <aside class="info-banner">
        <img src="assets/icons/icon.svg" alt="" width="32" height="32" />
        <p>Adicionar o aplicativo à sua tela inicial</p>
        <button type="button" class="text-link" (click)="addToHomeScreen()">Adicionar</button>
        <button type="button" class="btn-icon" aria-label="Fechar" (click)="onCancel()">
          <zvk-icon name="close" />
        </button>
      </aside>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PwaNotificationComponent {
  private readonly pwa = inject(PwaService);

  /**
   * The async pipe gives null before the first value, so nothing flashes up at the start, and it
   * marks this OnPush view for checking on each new one.
   */
  protected readonly showPWABanner$ = this.pwa.showPWABanner$;

  addToHomeScreen(): void {
    this.pwa.addToHomeScreen();
  }

  onCancel(): void {
    this.pwa.closePwaNotification();
  }
}
