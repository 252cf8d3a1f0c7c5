/*
 * Shows a link to the favourites with a count, either as a tab or with an icon. The environment
 * decides where the count comes from: FavouritesCounterService directly, or FavouritesService,
 * whose code countApi1 loads late. Both end in the same signal, and the template shows no number
 * while it is undefined or 0.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { environment } from '@environments';
import { LateCode } from '@modules/core/loading/late-code';
import { FavouritesV2Service } from '@modules/matches-container/widgets/favourites/favourites-v2.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { catchError, EMPTY, first, Observable, switchMap } from 'rxjs';
import { FavouritesCounterService } from './favourites-counter.service';

/**
 * A static import would put the service's code into the same bundle as this button.
 */
const favouritesCode = new LateCode(() => import('./favourites.service'));

/** Leads to the favourites, and says how many of them can be bet on now. */
@Component({
  selector: 'favourites-menu-button',
  imports: [RouterLink, ZvkIconComponent],
  template: `
    @let count = counter();
    @if (inline()) {
      <a class="tab-bar__item" routerLink="/br/favoritos" [class.is-active]="isActive()">
        favoritos{{ count ? ' (' + count + ')' : '' }}
      </a>
    } @else {
      <a class="icon-state-toggle" routerLink="/br/favoritos" [class.is-active]="isActive()">
        <zvk-icon name="favorites" />
        @if (count) {
          <span class="default-counter">{{ count }}</span>
        }
        favoritos
      </a>
    }
  `,
  styleUrl: './favourites-menu-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesMenuButtonComponent {
  /** It stands in a row of tabs. */
  readonly inline = input(false);

  /**
   * Only the chosen branch runs, so the other source is not started here.
   */
  protected readonly counter = toSignal(
    environment.api2Enabled ? inject(FavouritesCounterService).counter$ : countApi1(),
  );
  protected readonly isActive = toSignal(inject(FavouritesV2Service).isSubPageFavorites$);
}

/** The lists of the first generation load where they are shown, and here once the first page stands. */
function countApi1(): Observable<number> {
  // Taken while the injection context exists. The service is asked for later, in a stream
  // callback, where inject would throw.
  const injector = inject(Injector);
  // Waits for the first true, then stops listening. An error, such as a failed import, ends the
  // stream quietly, and the button stays as it was.
  return inject(FirstPageService).isShown$.pipe(
    first(Boolean),
    switchMap(() => favouritesCode.code$),
    switchMap(({ FavouritesService }) => injector.get(FavouritesService).counter$),
    catchError(() => EMPTY),
  );
}
