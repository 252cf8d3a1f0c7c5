import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ABIOS_ERROR_EVENT, ABIOS_LOADED_EVENT } from '@modules/match-details/widgets/abios-widget.directive';
import { createAbiosgamingConfig } from '@modules/match-details/widgets/abiosgaming-config';
import { MatchAbiosIframesComponent } from '@modules/match-details/widgets/match-abios-iframes.component';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { fromEvent, map } from 'rxjs';
import { EsportStreamEntry } from './esport-stream-entry';

/** The picture of a stream. It fills the element around it. */
@Component({
  selector: 'esport-stream-visualization-mobile',
  imports: [MatchAbiosIframesComponent, SafeUrlPipe],
  template: `
    @if (frameAddress(); as address) {
      <iframe
        title="Transmissão"
        scrolling="no"
        allowfullscreen
        [src]="address | safeUrl"
        (load)="onload.emit()"
      ></iframe>
    } @else if (hasFailed() || !canPlay()) {
      <p>Não foi possível carregar a transmissão.</p>
    } @else {
      <match-abios-iframes
        class="is-filling"
        [hideLiveTimeline]="true"
        [forceShowStream]="true"
        [displayingVizuType]="twitch"
        [abiosConfig]="abiosConfig()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
    }

    iframe {
      width: 100%;
      height: 100%;
      border: 0;
    }

    p {
      place-self: center;
      padding: var(--kv-s3);
      color: var(--kv-ink);
      font: var(--kv-type-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamVisualizationMobileComponent {
  readonly selectedStream = input<EsportStreamEntry>();
  /** There is something to see: the picture, or why there is none. */
  readonly onload = output();

  private readonly clientName = inject(EnvironmentHelper).environment.abiosgamingWidgetClientName;
  private readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  /** First-generation streams bring the provider's own page. */
  protected readonly frameAddress = computed(() => this.selectedStream()?.match?.streamUrl);
  protected readonly twitch = VisualizationType.twitch;

  /** One silent frame speaks for all: they have the same provider. */
  protected readonly hasFailed = toSignal(fromEvent(window, ABIOS_ERROR_EVENT).pipe(map(() => true)));
  protected readonly abiosConfig = computed(() => {
    const match = this.selectedStream()?.matchApi2;
    return match && createAbiosgamingConfig(match, this.clientName, this.isMobileApp);
  });
  /** The provider's streams don't play in the phone app. */
  protected readonly canPlay = computed(() => {
    const config = this.abiosConfig();
    return !!config && !(config.isLive && config.isMobileApp);
  });
  private readonly hasLoaded = toSignal(fromEvent(window, ABIOS_LOADED_EVENT).pipe(map(() => true)));

  constructor() {
    effect(() => {
      if (!this.frameAddress() && (this.hasLoaded() || this.hasFailed() || !this.canPlay())) {
        this.onload.emit();
      }
    });
  }
}
