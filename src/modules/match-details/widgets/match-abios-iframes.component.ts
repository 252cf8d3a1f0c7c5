/*
 * Turns one match's config into a list of frame descriptions and draws an iframe for each. The
 * inputs feed one computed list, which picks widgets by live state and chosen view and builds
 * their addresses. The template tracks frames by address, so a frame whose address stays the same
 * is kept, not loaded again. The directive on each iframe sets its height and fires the window
 * event that ends the preloader.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { fromEvent, map, take } from 'rxjs';
import { ABIOS_LOADED_EVENT, AbiosWidgetDirective } from './abios-widget.directive';
import { AbiosWidgets } from './abios-widgets.enum';
import { AbiosgamingConfig } from './abiosgaming-config';

interface AbiosFrame {
  /**
   * The directive compares it with the name in the provider's size reports and sets the height
   * only when they are equal. A frame under another name keeps the height 0 of the styles.
   */
  readonly name: string;
  readonly title: string;
  readonly address: string;
}

/** What the e-sports data provider draws of a match: facts before it, events, statistics and stream during it. */
@Component({
  selector: 'match-abios-iframes',
  imports: [AbiosWidgetDirective, PreloaderComponent, SafeUrlPipe],
  template: `
    <preloader [isLoading]="isLoading()" />
    @for (frame of frames(); track frame.address) {
      <iframe
        abiosWidget
        width="100%"
        scrolling="no"
        allowfullscreen
        [name]="frame.name"
        [title]="frame.title"
        [src]="frame.address | safeUrl"
      ></iframe>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    iframe {
      display: block;
      height: 0;
      border: 0;
    }

    /* The one frame fills the element around it, whatever height the provider asks for. */
    :host(.is-filling) {
      position: relative;
      height: 100%;

      iframe {
        position: absolute;
        inset: 0;
        min-height: 100%;
        max-height: 100%;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchAbiosIframesComponent {
  readonly abiosConfig = input<AbiosgamingConfig>();
  readonly displayingVizuType = input<VisualizationType>();
  readonly hideLiveTimeline = input(false);
  readonly forceShowStream = input(false);
  readonly forceShowStats = input(false);

  private readonly provider = inject(EnvironmentHelper).environment.providerFrames.esports;
  private readonly language = mapLang(inject(EnvironmentHelper).config.locale) || 'en';

  /**
   * Changes once, at the first loaded event on the window, whichever frame caused it. After
   * take(1) it stays false, so frames that are added later bring no preloader back.
   */
  protected readonly isLoading = toSignal(
    fromEvent(window, ABIOS_LOADED_EVENT).pipe(
      take(1),
      map(() => false),
    ),
    { initialValue: true },
  );

  protected readonly frames = computed<readonly AbiosFrame[]>(() => {
    const config = this.abiosConfig();
    if (!config) {
      return [];
    }
    // Gives a list of one or none, so the spreads below keep their order and leave no gaps.
    const frame = (isShown: boolean, name: string, widget: AbiosWidgets, title: string): AbiosFrame[] =>
      isShown ? [{ name, title, address: this.getUrlForAbiosWidget(config, widget) }] : [];
    const shown = this.displayingVizuType();
    const hideAll = shown === VisualizationType.none;
    const isStats = shown === VisualizationType.statscore;
    // The choice "none" outweighs forceShowStream. A live match outside the mobile app with
    // statscore chosen and forceShowStream set shows stream and statistics together; with none
    // chosen the stream goes.
    const isStream = !hideAll && (shown === VisualizationType.twitch || this.forceShowStream());
    return config.isLive
      ? [
          ...frame(!this.hideLiveTimeline(), 'liveTimeline', AbiosWidgets.liveTimeline, 'Linha do tempo'),
          ...frame(isStream && !config.isMobileApp, 'stream', AbiosWidgets.stream, 'Transmissão'),
          ...frame(isStats || this.forceShowStats(), 'liveStats', AbiosWidgets.liveStats, 'Estatísticas'),
        ]
      : [
          ...frame(true, 'eventInfo', AbiosWidgets.eventInfo, 'Informação'),
          ...frame(isStats, 'preStats', AbiosWidgets.preStats, 'Estatísticas'),
        ];
  });

  private getUrlForAbiosWidget({ clientName, resourceId, idSpace }: AbiosgamingConfig, widget: AbiosWidgets): string {
    // Each part is encoded before the join, so a slash inside one cannot add a path segment.
    // Client "acme", liveStats and id "77" give acme/live-stats/77.
    const path = [clientName, widget, resourceId].map(encodeURIComponent).join('/');
    return `${this.provider}/${path}?id_space=${idSpace ?? ''}&lang=${this.language}`;
  }
}
