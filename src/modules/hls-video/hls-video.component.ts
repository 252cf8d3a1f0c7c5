import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { LateCode } from '@modules/core/loading/late-code';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import type Hls from 'hls.js/light';
import { fromEvent, Observable, Subscription, switchMap } from 'rxjs';

const HLS_TYPE = 'application/vnd.apple.mpegurl';

const playerCode = new LateCode(() => import('hls.js/light'));

/** Plays a live stream, muted unless its host wants sound. One that has broken off begins again as soon as it can. */
@Component({
  selector: 'app-hls-video',
  template: `
    <video
      #video
      playsinline
      x-webkit-airplay="deny"
      [controls]="controls()"
      (contextmenu)="$event.preventDefault()"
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

  private readonly watchAndBet = inject(StreamScreenService);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  constructor() {
    effect(() => {
      this.video().nativeElement.muted = this.muted() ?? true;
    });
    effect((onCleanup) => {
      const address = this.src();
      const playing = new Subscription();
      onCleanup(() => playing.unsubscribe());
      if (address) {
        playing.add(
          playerCode.code$
            .pipe(
              switchMap(({ default: Player }) =>
                Player.isSupported() ? this.playWith(Player, address) : this.playNatively(address),
              ),
              keepTrying(),
            )
            .subscribe(),
        );
      }
    });
  }

  /** Firefox knows no controls without full screen. */
  protected keepOutOfFullscreen(): void {
    if (this.noFullscreen() && !this.watchAndBet.isViewActive && document.fullscreenElement) {
      void document.exitFullscreen();
    }
  }

  /** Fails when the player has given up: it doesn't begin again by itself. */
  private playWith(Player: typeof Hls, address: string): Observable<never> {
    return new Observable((subscriber) => {
      const player = new Player();
      player.on(Player.Events.MANIFEST_PARSED, () => this.play());
      player.on(Player.Events.ERROR, (_, { fatal, error }) => {
        if (fatal) {
          subscriber.error(error);
        }
      });
      player.loadSource(address);
      player.attachMedia(this.video().nativeElement);
      return () => player.destroy();
    });
  }

  /** For browsers that read the playlist by themselves. */
  private playNatively(address: string): Observable<never> {
    return new Observable((subscriber) => {
      const video = this.video().nativeElement;
      if (!video.canPlayType(HLS_TYPE)) {
        return;
      }
      subscriber.add(fromEvent(video, 'loadedmetadata').subscribe(() => this.play()));
      subscriber.add(fromEvent(video, 'error').subscribe(() => subscriber.error(video.error)));
      subscriber.add(() => {
        video.removeAttribute('src');
        video.load();
      });
      video.src = address;
    });
  }

  private play(): void {
    const video = this.video().nativeElement;
    // Without the host's wish, the user's own choice stays when a stream begins again.
    video.muted = this.muted() ?? video.muted;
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
