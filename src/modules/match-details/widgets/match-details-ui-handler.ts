/* eslint-disable @typescript-eslint/no-unused-vars, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { BehaviorSubject } from 'rxjs';

/** What the user has switched on a match page. Its fields change in place. */
@Injectable()
export class MatchDetailsUiHandler {
  readonly selectedVisualizationType$ = new BehaviorSubject(VisualizationType.none);
  infoActive = false;
  /** The e-sports widgets that stand beside the chosen one. */
  forceShowAbiosStream = false;
  forceShowAbiosStats = false;

  /** The page's own choice. */
  toggleOnShowTvTwitch(type: VisualizationType): void {}

  /** The user has pressed the button of this kind. */
  toggleShowTvTwitch(type: VisualizationType): void {}

  toggleInfoActive(): void {
    this.infoActive = !this.infoActive;
  }

  toggleDisplayingAbiosStats(selected: VisualizationType): void {}

  toggleDisplayingAbiosTwitch(selected: VisualizationType): void {}
}
