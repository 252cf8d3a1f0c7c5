import { Directive, ElementRef, inject, input, OnChanges, OnDestroy } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { deepEqual } from '../helpers/pure-utils';
import { MatchTvStreamApi2 } from '../models/match-tv-stream-api2';

/** The operator's number at the provider. */
const CUSTOMER_ID = 8528;
const PLAYER_EVENT = 'geniussportsmessagebus';

type StreamConfig = MatchTvStreamApi2['bgStreamConfig'];

interface PlayerMessage {
  readonly type: string;
  readonly body?: { readonly deliveryType?: string };
}

declare global {
  interface Window {
    GeniusLivePlayer?: { readonly player: { start(address: string): void } };
  }
  interface WindowEventMap {
    [PLAYER_EVENT]: CustomEvent<PlayerMessage>;
  }
}

/** Shows the live video of the provider "bg" inside its element, which the player finds by its id. */
@Directive({ selector: '[bgVideoStream]', host: { '[id]': 'id' } })
export class BgVideoStreamDirective implements OnChanges, OnDestroy {
  /** The stream, and the id of its match. */
  readonly config = input<readonly [MatchTvStreamApi2, string | undefined]>();
  readonly id = `sb-video-container-${Date.now()}`;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly loaderAddress = inject(EnvironmentHelper).environment.providerScripts.geniusLivePlayer;

  private attached?: readonly [StreamConfig, string];
  private script?: HTMLScriptElement;
  private waiting?: AbortController;

  ngOnChanges(): void {
    const [stream, matchId] = this.config() ?? [];
    if (matchId && !deepEqual([stream?.bgStreamConfig, matchId], this.attached)) {
      this.cleanup();
      this.attached = [stream?.bgStreamConfig, matchId];
      if (stream?.bgStreamConfig) {
        this.startWhenReady(stream.bgStreamConfig);
        this.attachScript(matchId);
      }
    }
  }

  ngOnDestroy(): void {
    this.cleanup();
  }

  private startWhenReady(streamConfig: NonNullable<StreamConfig>): void {
    const waiting = new AbortController();
    this.waiting = waiting;
    window.addEventListener(
      PLAYER_EVENT,
      ({ detail }) => {
        if (detail.type === 'player_ready') {
          waiting.abort();
          const stream = streamConfig[detail.body?.deliveryType ?? ''];
          if (stream) {
            window.GeniusLivePlayer?.player.start(stream.url);
          }
        }
      },
      { signal: waiting.signal },
    );
  }

  private attachScript(matchId: string): void {
    const { width, height } = this.calcDimensions();
    const address = new URL(this.loaderAddress);
    // The player reads both spellings of the buffer's length.
    address.search = new URLSearchParams({
      customerId: `${CUSTOMER_ID}`,
      fixtureId: matchId.replace('bg:', ''),
      containerId: this.id,
      bufferlength: '2',
      bufferLength: '2',
      controlsEnabled: 'true',
      width: `${width}px`,
      height: `${height}px`,
      autoplayEnabled: 'true',
    }).toString();
    this.script = this.host.ownerDocument.createElement('script');
    this.script.src = address.href;
    this.host.ownerDocument.head.append(this.script);
  }

  /** An element that isn't laid out yet has no width. */
  private calcDimensions(): { readonly width: number; readonly height: number } {
    const width = this.host.clientWidth || window.innerWidth;
    return { width, height: Math.floor((270 * width) / 480) };
  }

  private cleanup(): void {
    this.waiting?.abort();
    this.script?.remove();
    this.script = undefined;
  }
}
