import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchVisuStreamHelper } from '@modules/match-details/match-visu-stream-helper.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { catchError, EMPTY, take } from 'rxjs';
import { StreamSwiper } from './stream-swiper';

/** The earliest match comes first. */
@Injectable()
export class MatchDetailsWatchAndBetSwiperControl extends StreamSwiper<MatchApi2> {
  private readonly repository = inject(MatchesRepository);
  private readonly streams = inject(MatchVisuStreamHelper);
  private readonly destroyRef = inject(DestroyRef);

  init(): void {
    this.repository
      .getMatchesLive()
      .pipe(
        take(1),
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((matches) =>
        this.setMatches(
          matches
            .filter((match) => this.streams.hasTvStream(match))
            .sort((a, b) => Date.parse(a.date) - Date.parse(b.date)),
        ),
      );
  }
}
