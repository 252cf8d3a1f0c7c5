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
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { KeepFocusDirective } from '@modules/shared/directives/keep-focus.directive';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { CodeFailedComponent } from '@modules/shared/load-failed/code-failed.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { first } from 'rxjs';
import { MatchesSearchboxPreLiveComponent } from './matches-searchbox-pre-live.component';
import { takeSearchFromAddress } from './search-address';
import { SearchMatchesService } from './search-matches.service';

/** The layer over the whole page in which the search opens. Each opening begins a new search. */
@Component({
  selector: 'search-matches',
  imports: [CodeFailedComponent, KeepFocusDirective, MatchesSearchboxPreLiveComponent],
  template: `
    @defer (when isFirstPageShown() || isOpen()) {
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
    } @error {
      @if (isOpen()) {
        <section class="search-overlay" role="dialog" aria-modal="true" aria-label="Busca" keepFocus>
          <code-failed />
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
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly document = inject(DOCUMENT);
  private focusedBefore: Element | null = null;

  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  protected readonly isOpen = linkedSignal(this.isVisible);

  constructor() {
    inject(SearchMatchesService)
      .searchMatchesVisible$.pipe(takeUntilDestroyed())
      .subscribe((isVisible) => (isVisible ? this.open() : this.close()));
    this.router.events.pipe(filterNavigationEnd, takeUntilDestroyed()).subscribe(() => {
      if (!this.router.routerState.snapshot.root.queryParamMap.get('searchMatchesModal')) {
        this.close();
      } else if (!this.isOpen()) {
        // The user comes back to where a search was. If the address kept it, the next search would add no step for the
        // back button to close.
        takeSearchFromAddress(this.router);
      }
    });
    inject(DestroyRef).onDestroy(() => this.close());
    if (!inject(EnvironmentHelper).environment.api2Enabled) {
      const injector = inject(Injector);
      inject(FirstPageService)
        .isShown$.pipe(first(Boolean), takeUntilDestroyed())
        .subscribe(() => void this.loadLiveMatches(injector));
    }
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

  /** The first-generation live tree takes a while, so it is there before the search opens. */
  private async loadLiveMatches(injector: Injector): Promise<void> {
    const { SidebarSportsService } = await import('@modules/sidebar-sports/sidebar-sports.service');
    injector.get(SidebarSportsService).initializeLiveMatchesDataRetrieval();
  }
}
