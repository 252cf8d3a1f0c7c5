import { inject, Injectable } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Match } from '@modules/shared/models/match';
import { StreamSwiper } from './stream-swiper';

/** In the order of the live list. */
@Injectable()
export class WatchAndBetViewUpdater extends StreamSwiper<Match> {
  private readonly matches = inject(MatchesService);

  async init(): Promise<void> {
    const matches = await this.matches.getMatches([], true).catch(() => []);
    this.setMatches(matches.filter(({ tvStreamExist }) => tvStreamExist));
  }
}
