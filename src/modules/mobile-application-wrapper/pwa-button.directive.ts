import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PwaService } from '@modules/pwa/pwa.service';

/**
 * Brings a button of the editors' markup to life: the one with the id "add-app-to-home-screen" installs the app. Their
 * style shows it below "pwa-available".
 */
@Directive({
  selector: '[addPWAToHomeScreen]',
  host: { '[class.pwa-available]': 'isAvailable()', '(click)': 'onClick($event)' },
})
export class PwaButtonDirective {
  private readonly pwa = inject(PwaService);

  protected readonly isAvailable = toSignal(this.pwa.pwaAvailable$);

  protected onClick({ target }: Event): void {
    if ((target as Element).id === 'add-app-to-home-screen') {
      this.pwa.addToHomeScreen();
    }
  }
}
