import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { combineLatest, distinctUntilChanged, map, Observable } from 'rxjs';
import { EsportService } from './esport.service';

/** Which link of the menus leads to the shown section. Pages that were opened from the e-sport section belong to it. */
@Injectable({ providedIn: 'root' })
export class LinkActiveService {
  private readonly esport = inject(EsportService);
  private readonly subPage$ = inject(Store).select(selectSubPage);

  readonly isPlayerBetsLinkActive$ = this.isLinkActive('player-bets');
  readonly isBOALinkActive$ = this.isLinkActive('bet-on-action');
  readonly isLiveBettingLinkActive$ = this.isLinkActive('live');
  readonly isSportsBettingLinkActive$ = this.isLinkActive('pre-matches');
  readonly isBetbuilderLinkActive$ = this.isLinkActive('bet-builder');
  readonly isEsportLinkActive$ = combineLatest([this.esport.isSubPageEsport$, this.esport.isFromEsport$]).pipe(
    map((signs) => signs.some(Boolean)),
    distinctUntilChanged(),
  );

  private isLinkActive(section: string): Observable<boolean> {
    return combineLatest([this.subPage$, this.esport.isFromEsport$]).pipe(
      map(([subPage, isFromEsport]) => subPage === section && !isFromEsport),
      distinctUntilChanged(),
    );
  }
}
