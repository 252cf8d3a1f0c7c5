import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SingleMatchViewService } from '@modules/single-match-view/single-match-view.service';
import { take } from 'rxjs';

/** Leads from a match's id alone to its page. */
@Component({
  selector: 'match-quick',
  imports: [ZvkIconComponent],
  template: `
    <div class="splash-loader" role="status">
      <div class="splash-loader-content">
        <zvk-icon name="football" />
        <zvk-icon name="volleyball" />
        <zvk-icon name="basketball" />
      </div>
      <p class="splash-loader-message">aguarde, por favor</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchQuickComponent {
  constructor() {
    const router = inject(Router);
    const pages = inject(SingleMatchViewService);
    const matchId: string = inject(ActivatedRoute).snapshot.params['matchId'];
    inject(MatchesRepository)
      .getMatchById(matchId)
      .pipe(take(1), takeUntilDestroyed())
      .subscribe({
        // The back button would lead here, and so to the match again.
        next: (match) => pages.openMatchApi2(match, { replaceUrl: true }),
        error: () => void router.navigateByUrl('/404', { replaceUrl: true }),
      });
  }
}
