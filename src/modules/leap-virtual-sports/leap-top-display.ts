import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { filter, fromEvent, merge, pairwise, Subscription, takeUntil, tap, timer } from 'rxjs';
import { LeapGame, LeapService } from './leap.service';

/** In milliseconds. A second screen that is out of order doesn't keep the game from this one. */
const PATIENCE = 10_000;

/** Plays one half of a game on the second screen of a terminal, and has the two halves talk. */
@Injectable()
export class LeapTopDisplay {
  private readonly leap = inject(LeapService);
  private readonly display = inject(TopDisplayService);
  private readonly iframe$ = toObservable(this.leap.iframe);

  isThere(): boolean {
    return this.display.isAvailableAPI();
  }

  /** Begins once the second screen is ready, and anew whenever it comes back. The end gives it back to the offers. */
  play(game: LeapGame, tellGame: (message: unknown) => void): Subscription {
    this.leap.updateLeap();
    const displayReady$ = this.display.getMainDisplayInitialized().pipe(filter(Boolean));
    const ready$ = merge(displayReady$, timer(PATIENCE).pipe(takeUntil(displayReady$))).pipe(
      tap(() => this.leap.updateLeap({ ...game, isOnBothScreens: true })),
    );
    const fromHere$ = fromEvent<MessageEvent>(window, 'message').pipe(
      tap((event) => this.leap.sendLeapMessageToUpperScreen(event)),
    );
    const fromThere$ = this.display.message.pipe(
      tap(({ data }) => {
        const told = readAction(data);
        if (told?.action === TopDisplayAction.LEAP_MESSAGE_LOWER) {
          tellGame(told.data);
        }
      }),
    );
    // The other half is its user's, too: it goes with them.
    const gone$ = this.iframe$.pipe(
      pairwise(),
      filter(([former, address]) => !!former && !address),
      tap(() => this.display.closeVisualizationOnTopDisplay()),
    );
    const playing = merge<unknown[]>(ready$, fromHere$, fromThere$, gone$).subscribe();
    playing.add(() => {
      this.display.closeVisualizationOnTopDisplay();
      this.display.setMainDisplayInitialized(false);
      this.display.initMainDisplay();
    });
    return playing;
  }
}
