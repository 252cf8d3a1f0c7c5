import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PlayerBetsService } from './player-bets.service';

/** A page of the provider of bets on single players, as the user may see it. */
@Component({
  selector: 'player-bets-frame',
  imports: [SafeUrlPipe],
  template: `
    @for (address of addresses(); track address) {
      <iframe #frame title="Apostas no jogador" scrolling="yes" [src]="address | safeUrl"></iframe>
    }
  `,
  styles: `
    :host,
    iframe {
      display: block;
    }

    iframe {
      width: 100%;
      height: 80vh;
      border: 0;
    }
  `,
  host: { '(window:message)': 'onWindowMessage($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsFrameComponent {
  readonly page = input.required<'widgets' | 'cross-game-widgets'>();
  /** What the page is about: a parameter of the provider, and its value. */
  readonly subject = input.required<readonly [name: 'event' | 'leagueId', value: string]>();

  private readonly playerBets = inject(PlayerBetsService);
  private readonly session = toSignal(this.playerBets.walletDstSessionInfo$);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  private readonly provider = inject(EnvironmentHelper).environment.urls.playerProps;

  /** One, or none without a session. It holds the user's token. */
  protected readonly addresses = computed(() => {
    const session = this.session();
    return session
      ? [`${this.provider}${this.page()}?${this.playerBets.createHttpParams(session).set(...this.subject())}`]
      : [];
  });

  protected onWindowMessage(event: MessageEvent<unknown>): void {
    const frame = this.frame()?.nativeElement;
    if (frame && event.source === frame.contentWindow) {
      this.playerBets.handleWindowMessage(event);
    }
  }
}
