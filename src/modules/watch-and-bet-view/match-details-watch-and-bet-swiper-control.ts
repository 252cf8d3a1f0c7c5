import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { deepEqual, pluck } from '@modules/shared/helpers/pure-utils';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import { combineLatest, distinctUntilChanged, map, take } from 'rxjs';
import { StreamSwiper } from './stream-swiper';

/** The earliest match comes first. */
@Injectable()
export class MatchDetailsWatchAndBetSwiperControl extends StreamSwiper<MatchApi2> {
  private readonly repository = inject(MatchesRepository);
  private readonly streams = inject(MatchVisuStreamHelper);
  private readonly userInfo$ = inject(UserQueries).infoResponseSubject$;
  private readonly destroyRef = inject(DestroyRef);

  init(): void {
    const live$ = this.repository.getMatchesLive().pipe(take(1), keepTrying());
    // Who watches, and from where, may be known only later.
    combineLatest([live$, this.userInfo$])
      .pipe(
        map(([matches]) =>
          matches
            .filter((match) => this.streams.hasTvStream(match))
            .sort((a, b) => Date.parse(a.date) - Date.parse(b.date)),
        ),
        distinctUntilChanged((a, b) => deepEqual(pluck(a, 'id'), pluck(b, 'id'))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((matches) => this.setMatches(matches));
  }
}
