import { inject, Injectable } from '@angular/core';
import { readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { filter, fromEvent, merge, Subscription, tap } from 'rxjs';
import { LeapGame, LeapService } from './leap.service';

/** Plays one half of a game on the second screen of a terminal, and has the two halves talk. */
@Injectable()
export class LeapTopDisplay {
  private readonly leap = inject(LeapService);
  private readonly display = inject(TopDisplayService);

  isThere(): boolean {
    return this.display.isAvailableAPI();
  }

  /** Begins once the second screen is ready, and anew whenever it comes back. The end gives it back to the offers. */
  play(game: LeapGame, tellGame: (message: unknown) => void): Subscription {
    this.leap.updateLeap();
    const ready$ = this.display.getMainDisplayInitialized().pipe(
      filter(Boolean),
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
    const playing = merge<unknown[]>(ready$, fromHere$, fromThere$).subscribe();
    playing.add(() => {
      this.display.closeVisualizationOnTopDisplay();
      this.display.setMainDisplayInitialized(false);
      this.display.initMainDisplay();
    });
    return playing;
  }
}
