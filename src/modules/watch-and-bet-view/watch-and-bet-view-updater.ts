import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { defer } from 'rxjs';
import { StreamSwiper } from './stream-swiper';

/** In the order of the live list. */
@Injectable()
export class WatchAndBetViewUpdater extends StreamSwiper<Match> {
  private readonly matches = inject(MatchesService);
  private readonly destroyRef = inject(DestroyRef);

  init(): void {
    defer(() => this.matches.getMatches([], true))
      .pipe(keepTrying(), takeUntilDestroyed(this.destroyRef))
      .subscribe((matches) => this.setMatches(matches.filter(({ tvStreamExist }) => tvStreamExist)));
  }
}
