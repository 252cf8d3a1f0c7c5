import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PlayerBetsService } from './player-bets.service';

/** A page of the provider of bets on single players, as high as its place. It may ask for a sign-in. */
@Component({
  selector: 'provider-frame',
  imports: [SafeUrlPipe],
  template: `
    @for (address of addresses(); track address) {
      <iframe
        #frame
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
  host: { '(window:message)': 'onWindowMessage($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProviderFrameComponent {
  /** It holds the user's token. */
  readonly address = input<string>();

  private readonly playerBets = inject(PlayerBetsService);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  /** As a list, it gives each address a frame of its own: else the back button would step through them. */
  protected readonly addresses = computed(() => [this.address() ?? []].flat());

  protected onWindowMessage(event: MessageEvent<unknown>): void {
    const frame = this.frame()?.nativeElement;
    if (frame && event.source === frame.contentWindow) {
      this.playerBets.handleWindowMessage(event);
    }
  }
}
