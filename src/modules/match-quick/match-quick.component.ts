import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { classicMatchId } from '@modules/shared/helpers/classic-match-id';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { Match } from '@modules/shared/models/match';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import {
  catchError,
  defaultIfEmpty,
  from,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  timeout,
} from 'rxjs';

/** Whether a match is one of e-sport decides no more than a mark in the address: nobody waits longer for it. */
const ESPORT_LIMIT = 2000;

/** Leads from a match's id alone to its page. */
@Component({
  selector: 'match-quick',
  imports: [LoadFailedComponent, ZvkIconComponent],
  template: `
    @if (hasFailed()) {
      <load-failed text="Não foi possível carregar o jogo." (retry)="load()" />
    } @else {
      <div class="splash-loader" role="status">
        <div class="splash-loader-content">
          <zvk-icon name="football" />
          <zvk-icon name="volleyball" />
          <zvk-icon name="basketball" />
        </div>
        <p class="splash-loader-message">aguarde, por favor</p>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchQuickComponent {
  private readonly router = inject(Router);
  private readonly pages = inject(SingleMatchViewService);
  private readonly matches = inject(MatchesService);
  private readonly repository = inject(MatchesRepository);
  private readonly esport = inject(EsportService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly route = inject(ActivatedRoute);
  private readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;
  /** Whoever comes from a page of the app has seen the match there: it exists, even if it is over by now. */
  private isKnown = false;
  /** Whatever was asked for before is no longer wanted. */
  private readonly asked$ = new Subject<void>();

  protected readonly hasFailed = signal(false);

  constructor() {
    // The search stands above this page: another match chosen there changes only the id.
    this.route.params.pipe(takeUntilDestroyed()).subscribe(() => this.load());
  }

  protected load(): void {
    this.asked$.next();
    this.hasFailed.set(false);
    this.isKnown = !!this.router.lastSuccessfulNavigation();
    const matchId: string = this.route.snapshot.params['matchId'];
    if (this.isApi2) {
      this.getMatchAPI2AndNavigate(matchId);
    } else {
      // Links from the other generation bear its ids.
      this.getMatchAPI1AndNavigate(classicMatchId(matchId));
    }
  }

  /** The back button would lead here, and so to the match again: the match takes this page's place. */
  private getMatchAPI2AndNavigate(id: string): void {
    this.repository
      .getMatchById(id)
      .pipe(take(1), takeUntil(this.asked$), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (match) => this.pages.openMatchApi2(match, { replaceUrl: true }),
        error: () => this.navigateToNotFound(),
      });
  }

  private getMatchAPI1AndNavigate(id: number): void {
    from(this.matches.getMatch(id))
      .pipe(
        // The server answers with an empty record, too.
        switchMap((match) =>
          match?.id && (match.isVisible || this.isKnown)
            ? this.isEsport(match).pipe(map((isEsport) => ({ match, isEsport })))
            : of(undefined),
        ),
        takeUntil(this.asked$),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (found) => {
          if (found) {
            const queryParams = found.isEsport ? { fromEsport: 'true' } : undefined;
            this.pages.openMatch(found.match, { queryParams, replaceUrl: true });
          } else {
            this.navigateToNotFound();
          }
        },
        error: () => (this.isKnown ? this.hasFailed.set(true) : this.navigateToNotFound()),
      });
  }

  /** The e-sport section marks its own links: its sports have other ids in the first generation. */
  private isEsport({ sportsGroups }: Match): Observable<boolean> {
    if (this.route.snapshot.queryParams['fromEsport']) {
      return of(true);
    }
    return this.esport.getDisciplinesIds().pipe(
      take(1),
      map((ids) => sportsGroups.some(({ id }) => ids.includes(id))),
      timeout(ESPORT_LIMIT),
      defaultIfEmpty(false),
      catchError(() => of(false)),
    );
  }

  private navigateToNotFound(): void {
    void this.router.navigateByUrl('/404', { replaceUrl: true });
  }
}
