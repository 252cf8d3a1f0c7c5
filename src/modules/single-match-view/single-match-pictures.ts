import { signal, Signal } from '@angular/core';
import { MatchStream } from '@modules/core/api/classic/matches-requests';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';

/** What of a first-generation match can be watched, and which of it is on the screen. All screens share the choice. */
export class SingleMatchPictures {
  /** What the match has for this user: any of `tvStream`, `video` and `statscore`, in the order of the first choice. */
  readonly available: Signal<readonly VisualizationType[]> = signal([]);
  /** `none` while nothing is chosen. */
  readonly selected: Signal<VisualizationType> = signal(VisualizationType.none);
  /** The address of the stream, once it is known. */
  readonly stream = signal<MatchStream | undefined>(undefined).asReadonly();
  /** The user has to pay in before they may watch the stream. */
  readonly needsDeposit = signal(false).asReadonly();
  /** The statistics provider can't draw this match: its score has to show in the provider's place. */
  readonly hasStatisticsFailed = signal(false).asReadonly();
  /** The window events of this screen's statistics widget bear it. */
  readonly trackerId = new Date().getUTCMilliseconds();

  constructor(readonly match: Signal<Match | undefined>) {}

  /** The user has pressed the button of this kind: it shows, or goes if it is on the screen. */
  toggle(_type: VisualizationType): void {
    // Comes with the stream.
  }
}
