import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { RuntimeSettingsService } from './runtime-settings.service';

/** Holds every page of a section with matches. It is empty while whoever embeds the app keeps the offer for members. */
@Component({
  selector: 'match-offer-section',
  imports: [RouterOutlet],
  template: `
    @if (isMatchOfferEnabled()) {
      <section><router-outlet /></section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchOfferSectionComponent {
  protected readonly isMatchOfferEnabled = toSignal(inject(RuntimeSettingsService).isMatchOfferEnabled());
}
