import { ChangeDetectionStrategy, Component, computed, effect, input, output } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { StatscoreWidgetsDirective } from '@modules/shared/widgets/statscore-widgets.directive';

/** The statistics provider's picture of a match. */
@Component({
  selector: 'visualizations',
  imports: [StatscoreWidgetsDirective],
  template: `
    @if (drawnMatch(); as match) {
      <div
        statscoreWidgets
        [class.has-own-window]="hasOwnWindow()"
        [trackerId]="trackerId() ?? 0"
        [simplifiedEmbed]="simplifiedEmbed()"
        [hasOwnWindow]="hasOwnWindow()"
        [match]="match"
        (loadError)="loadError.emit()"
      ></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .has-own-window {
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisualizationsComponent {
  readonly match = input<Match | null>();
  /** Its window events bear this number. */
  readonly trackerId = input<number>();
  readonly simplifiedEmbed = input(false);
  /** For a page that shows one match after another for weeks. It fills the room that it is given. */
  readonly hasOwnWindow = input(false);

  /** Once for each match. */
  readonly loadError = output();

  protected readonly drawnMatch = computed(() => {
    const match = this.match();
    return match && (match.isLive ? match.livescoreproId : match.scoreframeId) ? match : undefined;
  });
  private readonly missingMatchId = computed(() => (this.drawnMatch() ? undefined : (this.match()?.id ?? null)));

  constructor() {
    effect(() => {
      if (this.missingMatchId() !== undefined) {
        this.loadError.emit();
      }
    });
  }
}
