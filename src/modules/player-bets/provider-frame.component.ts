import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PlayerBetsService } from './player-bets.service';

/** A page of the provider of bets on single players, as high as its place. It may ask for a sign-in. */
@Component({
  selector: 'provider-frame',
  imports: [SafeUrlPipe],
  template: `
    @for (address of addresses(); track address) {
      <iframe
        title="Apostas no jogador"
        scrolling="yes"
        allow="fullscreen"
        allowfullscreen
        [src]="address | safeUrl"
      ></iframe>
    }
  `,
  styles: `
    :host,
    iframe {
      display: block;
    }
    iframe {
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  host: { '(window:message)': 'playerBets.handleWindowMessage($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProviderFrameComponent {
  /** It holds the user's token. */
  readonly address = input<string>();

  protected readonly playerBets = inject(PlayerBetsService);

  /** As a list, it gives each address a frame of its own: else the back button would step through them. */
  protected readonly addresses = computed(() => [this.address() ?? []].flat());
}
