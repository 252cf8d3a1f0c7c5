/*
 * Puts the game on the page in two steps: first its configuration, then the script that the
 * configuration names. The service delivers the configuration, the loader follows its script
 * address, and the directive in the template starts the game once it learns that the script is
 * there. A retry goes back to the service and asks for the configuration again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { ScriptLoadService } from '@modules/shared/services/scripts/script-load.service';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { BetOnActionInitiatorDirective } from './bet-on-action-initiator.directive';
import { BetOnActionService } from './bet-on-action.service';

/** The game for money, or the free one where the route's data has `isFree`. An outside script runs it. */
@Component({
  selector: 'bet-on-action-game',
  imports: [BetOnActionInitiatorDirective, LoadStateComponent],
  template: `
    @if (isAvailable()) {
      @if (config(); as config) {
        <div
          id="betOnActionContainer"
          betOnActionInitiator
          containerId="#betOnActionContainer"
          [apiToken]="config.apiToken"
          [config]="config"
          [isScriptLoaded]="!!isScriptLoaded()"
        ></div>
      }
      <load-state
        [content]="config() && (!config()?.scriptSrc || isScriptLoaded())"
        [hasFailed]="config() === null"
        (retry)="game.retry()"
      />
    }
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetOnActionGameComponent {
  private readonly scripts = inject(ScriptLoadService);

  protected readonly game = inject(BetOnActionService);
  /**
   * One reading is enough: the two games have routes of their own, and by default the router
   * builds a new component when the route changes.
   */
  private readonly config$ = inject(ActivatedRoute).snapshot.data['isFree']
    ? this.game.betOnActionFTPConfig$
    : this.game.betOnActionConfig$;
  /**
   * Undefined while waiting, which shows the loading state; null after a failure, which shows the
   * retry.
   */
  protected readonly config = toSignal(this.config$);
  /**
   * Undefined until the country is known, so nothing is shown before that.
   */
  protected readonly isAvailable = toSignal(this.game.isAvailable$);
  /**
   * Configurations without an address are skipped, and one that repeats the last address doesn't
   * ask for the script again.
   */
  protected readonly isScriptLoaded = toSignal(
    inject(Loader).follow(
      (address) => this.scripts.requireScript(address),
      this.config$.pipe(
        map((config) => config?.scriptSrc ?? ''),
        filter(Boolean),
        distinctUntilChanged(),
      ),
    ),
  );
}
