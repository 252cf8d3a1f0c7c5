import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { AbiosgamingConfig } from '../widgets/abiosgaming-config';
import { MatchAbiosIframesComponent } from '../widgets/match-abios-iframes.component';
import { MatchDetailsUiHandler } from '../widgets/match-details-ui-handler';
import { MatchPictures } from './match-pictures';

/** The head of an e-sports match whose data provider draws score, statistics and stream. */
@Component({
  selector: 'esports-head',
  imports: [FavouritesToggleButtonV2Component, IconToggleComponent, MatchAbiosIframesComponent],
  templateUrl: './esports-head.component.html',
  host: { class: 'scorebox', '[class.is-live]': 'match().state.isLive' },
  changeDetection: ChangeDetectionStrategy.Default,
})
export class EsportsHeadComponent {
  readonly match = input.required<MatchApi2>();
  readonly widgets = input.required<AbiosgamingConfig>();

  /** A stream that can't play inside the phone app. */
  readonly openInBrowser = output();

  protected readonly pictures = inject(MatchPictures);
  protected readonly uiHandler = inject(MatchDetailsUiHandler);
  protected readonly types = VisualizationType;

  protected toggleStream(): void {
    if (this.widgets().isMobileApp) {
      this.openInBrowser.emit();
    } else {
      this.uiHandler.toggleDisplayingAbiosTwitch(this.pictures.selected());
    }
  }
}
