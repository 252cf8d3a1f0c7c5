import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { WatchAndBetViewHelper } from '@modules/watch-and-bet-view/watch-and-bet-view-helper.service';
import type Hls from 'hls.js/light';

const HLS_TYPE = 'application/vnd.apple.mpegurl';

/** Plays a live stream, muted unless its host wants sound. */
@Component({
  selector: 'app-hls-video',
  template: `
    <video
      #video
      playsinline
      x-webkit-airplay="deny"
      [controls]="controls()"
      (contextmenu)="$event.preventDefault()"
      (loadedmetadata)="onMetadata()"
      (mozfullscreenchange)="keepOutOfFullscreen()"
    ></video>
  `,
  styles: `
    :host,
    video {
      display: block;
    }

    video {
      width: 100%;
      height: 100%;
      background: var(--kv-board);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HlsVideoComponent {
  readonly src = input<string>();
  readonly muted = input<boolean>();
  readonly noFullscreen = input(false);
  readonly controls = input(true);

  private readonly watchAndBet = inject(WatchAndBetViewHelper);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  /** The browser reads the playlist by itself. */
  private isNative = false;

  constructor() {
    effect(() => {
      const muted = this.muted();
      if (muted !== undefined) {
        this.video().nativeElement.muted = muted;
      }
    });
    effect((onCleanup) => {
      const address = this.src();
      const video = this.video().nativeElement;
      let player: Hls | undefined;
      let isOver = false;
      onCleanup(() => {
        isOver = true;
        player?.destroy();
        if (this.isNative) {
          this.isNative = false;
          video.removeAttribute('src');
          video.load();
        }
      });
      if (address) {
        void import('hls.js/light').then(({ default: Player }) => {
          if (isOver) {
            return;
          }
          if (Player.isSupported()) {
            player = new Player();
            player.loadSource(address);
            player.attachMedia(video);
            player.on(Player.Events.MANIFEST_PARSED, () => this.play());
          } else if (video.canPlayType(HLS_TYPE)) {
            this.isNative = true;
            video.src = address;
          }
        });
      }
    });
  }

  protected onMetadata(): void {
    if (this.isNative) {
      this.play();
    }
  }

  /** Firefox knows no controls without full screen. */
  protected keepOutOfFullscreen(): void {
    if (this.noFullscreen() && !this.watchAndBet.isViewActive && document.fullscreenElement) {
      void document.exitFullscreen();
    }
  }

  private play(): void {
    const video = this.video().nativeElement;
    video.muted = this.muted() ?? true;
    video.setAttribute('controlslist', this.noFullscreen() ? 'nofullscreen' : '');
    video.disablePictureInPicture = true;
    video
      .play()
      .catch((error: unknown) => {
        // Some browsers allow sound only after a press.
        if (!video.muted && error instanceof DOMException && error.name === 'NotAllowedError') {
          video.muted = true;
          return video.play();
        }
        return undefined;
      })
      .catch(() => undefined);
  }
}
