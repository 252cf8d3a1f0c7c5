import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  DOCUMENT,
  inject,
  Injector,
  input,
  linkedSignal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { KeepFocusDirective } from '@modules/shared/directives/keep-focus.directive';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { first, switchMap } from 'rxjs';
import { MatchesSearchboxPreLiveComponent } from './matches-searchbox-pre-live.component';
import { leaveSearch, takeSearchFromAddress } from './search-address';
import { SearchMatchesService } from './search-matches.service';

const searchCode = new LateCode(() => import('./matches-searchbox-pre-live.component'));
const liveMatchesCode = new LateCode(() => import('@modules/sidebar-sports/sidebar-sports.service'));

/** The layer over the whole page in which the search opens. Each opening begins a new search. */
@Component({
  selector: 'search-matches',
  imports: [
    CodeFailedComponent,
    KeepFocusDirective,
    MatchesSearchboxPreLiveComponent,
    PreloaderComponent,
    ZvkIconComponent,
  ],
  template: `
    @defer (when searchCode.load(isFirstPageShown() || isOpen())) {
      @if (isOpen()) {
        <!-- What another text finds is read from its beginning. -->
        <section
          #overlay
          class="search-overlay"
          role="dialog"
          aria-modal="true"
          aria-label="Busca"
          keepFocus
          (input)="overlay.scrollTop = 0"
        >
          <matches-searchbox-pre-live />
        </section>
      }
    } @placeholder {
      @if (isOpen()) {
        <section
          class="search-overlay"
          role="dialog"
          aria-modal="true"
          aria-label="Busca"
          keepFocus
          (keydown.escape)="leave()"
        >
          <button type="button" class="btn-icon" aria-label="Fechar" (click)="leave()">
            <zvk-icon name="close" />
          </button>
          <preloader [isLoading]="!searchCode.hasFailed()" />
          <code-failed [code]="searchCode" text="Não foi possível carregar a busca." />
        </section>
      }
    }
  `,
  styleUrl: './search-matches.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchMatchesComponent {
  readonly isVisible = input(false);

  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly document = inject(DOCUMENT);
  private focusedBefore: Element | null = null;

  protected readonly searchCode = searchCode;
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  protected readonly isOpen = linkedSignal(this.isVisible);

  constructor() {
    inject(SearchMatchesService)
      .searchMatchesVisible$.pipe(takeUntilDestroyed())
      .subscribe((isVisible) => (isVisible ? this.open() : this.close()));
    let wasLeftOpen = inject(NewReleaseService).keepOpen('search', () => (this.isOpen() ? 'open' : undefined));
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(() => {
      if (!this.router.routerState.snapshot.root.queryParamMap.get('searchMatchesModal')) {
        this.close();
      } else if (wasLeftOpen) {
        this.open();
      } else if (!this.isOpen()) {
        // The user comes back to where a search was. If the address kept it, the next search would add no step for the
        // back button to close.
        takeSearchFromAddress(this.router);
      }
      wasLeftOpen = undefined;
    });
    inject(DestroyRef).onDestroy(() => this.close());
    if (!inject(EnvironmentHelper).environment.api2Enabled) {
      const injector = inject(Injector);
      inject(FirstPageService)
        .isShown$.pipe(
          first(Boolean),
          switchMap(() => liveMatchesCode.code$),
          takeUntilDestroyed(),
        )
        // The first-generation live tree takes a while, so it is there before the search opens.
        .subscribe((m) => injector.get(m.SidebarSportsService).initializeLiveMatchesDataRetrieval());
    }
  }

  /** Also without its code the search can be closed. */
  protected leave(): void {
    leaveSearch(this.router, this.location);
    this.close();
  }

  private open(): void {
    this.focusedBefore ??= this.document.activeElement;
    this.isOpen.set(true);
    this.document.body.classList.add('modal-open', 'modal-search');
    // Phones open their keyboard only for a field that gets the focus while the tap is still being handled.
    this.changeDetector.detectChanges();
  }

  /** The body's classes may be those of a dialog, so a search that isn't open leaves them alone. */
  private close(): void {
    if (!this.isOpen()) {
      return;
    }
    this.isOpen.set(false);
    this.document.body.classList.remove('modal-open', 'modal-search');
    // Who uses no keys would only see a frame around the button.
    if (this.focusedBefore instanceof HTMLElement && !MobileGuardService.isMobile()) {
      this.focusedBefore.focus({ preventScroll: true });
    }
    this.focusedBefore = null;
  }
}
