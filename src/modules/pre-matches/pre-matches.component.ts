import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';

/** Holds every page of the coming matches. It is empty while whoever embeds the app keeps the offer for members. */
@Component({
  selector: 'pre-matches',
  imports: [RouterOutlet],
  template: `
    @if (isMatchOfferEnabled()) {
      <section><router-outlet /></section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesComponent {
  protected readonly isMatchOfferEnabled = toSignal(inject(RuntimeSettingsService).isMatchOfferEnabled());
}
