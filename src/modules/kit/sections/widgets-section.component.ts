/*
 * Shows outside widgets behind a button that opens and closes them. Statistics and video work from
 * fixed records, while the boosted odds need a real match, which loadOpenMatch looks up through
 * the matches service. That lookup starts when the component is created, not when the button is
 * pressed, and its example appears once a match has arrived.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetBoosterWidgetComponent } from '@modules/bet-booster-widget/bet-booster-widget.component';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { BgVideoStreamDirective } from '@modules/shared/widgets/bg-video-stream.directive';
import { StatscoreWidgetsDirective } from '@modules/shared/widgets/statscore-widgets.directive';
import { defer, EMPTY } from 'rxjs';
import { KitExampleComponent } from '../kit-example.component';

/** The widgets and the player of outside companies. */
@Component({
  selector: 'widgets-section',
  imports: [BetBoosterWidgetComponent, BgVideoStreamDirective, KitExampleComponent, StatscoreWidgetsDirective],
  template: `
    <button type="button" class="btn btn--quiet" (click)="isOpen.set(!isOpen())">
      {{ isOpen() ? 'Fechar' : 'Abrir' }}
    </button>
    @if (isOpen()) {
      <kit-example class="is-wide" name="estatísticas"><div statscoreWidgets [match]="match"></div></kit-example>
      <kit-example class="is-wide" name="vídeo ao vivo"><div bgVideoStream [config]="stream"></div></kit-example>
      @if (boostedMatch(); as match) {
        <kit-example class="is-wide" name="odds turbinadas">
          <bet-booster-widget
            [match]="match"
            [markets]="match.markets ?? []"
            [homePlayerEn]="match.participants.home"
            [awayPlayerEn]="match.participants.away"
            [disciplineNameEn]="match.sportsGroups[0]?.label"
          />
        </kit-example>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetsSectionComponent {
  /**
   * Starts closed, so the widgets are not created before the first press. Closing removes them,
   * and opening again builds them anew.
   */
  protected readonly isOpen = signal(false);
  protected readonly match = new Match({ id: -1, isLive: true, livescoreproId: '4711' });
  /**
   * The const assertion keeps this a pair of a stream and a text; without it the type would be an
   * array in which either could stand anywhere.
   */
  protected readonly stream = [
    new MatchTvStreamApi2('bg', undefined, { hls: { url: 'https://video.example/4711.m3u8' } }),
    'bg:4711',
  ] as const;
  /**
   * Has to stand above boostedMatch, whose subscription begins at once and calls loadOpenMatch
   * while the fields are still being set.
   */
  private readonly matches = inject(MatchesService);
  /** The widget knows the matches of the first generation alone. */
  protected readonly boostedMatch = toSignal(
    inject(EnvironmentHelper).environment.api2Enabled ? EMPTY : defer(() => this.loadOpenMatch()),
  );

  private async loadOpenMatch(): Promise<Match | undefined> {
    const matches = await this.matches.getMatches();
    // Takes the first match that is not suspended and whose first sports group is football. The
    // group may be absent, in which case the match is passed over.
    const open = matches.find(({ isSuspended, sportsGroups: [sport] }) => !isSuspended && sport?.label === 'football');
    // The list serves only to find an id; the match handed to the widget is fetched on its own.
    return this.matches.getMatch(open?.id);
  }
}
