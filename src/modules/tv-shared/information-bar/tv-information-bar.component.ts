/*
 * Keeps a short row of live results up to date and hands it to the strip that moves them. The
 * store's list and the row shown before it go through `updateResults`, so a score can change
 * without the row starting over. In a full row, a newcomer's place is worked out from how far the
 * strip has moved at that moment.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, linkedSignal } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MatchesListStore, provideMatchesList } from '@modules/matches-list/matches-list.store';
import { EParticipant } from '@modules/shared/enums/e-participant.enum';
import { Match } from '@modules/shared/models/match';
import { ScorePipe } from '@modules/shared/pipes/score.pipe';
import { everyMinute } from '../every-minute';
import { TvInformationStripComponent } from './tv-information-strip.component';
import { findLeftResult, updateResults } from './update-results';

/** The results of the most important live matches, from the first generation of the offer. */
@Component({
  selector: 'tv-information-bar',
  imports: [ScorePipe, TvInformationStripComponent],
  template: `
    <tv-information-strip [entries]="results()">
      <ng-template let-match>
        @if (match.stats?.score; as score) {
          <span class="score">{{ score | score: EParticipant.Home }}:{{ score | score: EParticipant.Away }}</span>
        }
        {{ match.participants.home }} <span>vs</span> {{ match.participants.away }}
      </ng-template>
    </tv-information-strip>
  `,
  providers: [provideMatchesList()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvInformationBarComponent {
  protected readonly EParticipant = EParticipant;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly store = inject(MatchesListStore);
  private readonly limit = inject(EnvironmentHelper).environment.topLiveEventsLimit;

  protected readonly results = linkedSignal<readonly Match[], readonly Match[]>({
    source: () => this.store.matches() ?? [],
    // `former` holds the last list and the row made from it. While the store has no matches the
    // source is an empty list, for which `updateResults` keeps the row as it was.
    computation: (matches, former) =>
      updateResults({ matches: former?.source ?? [], shown: former?.value ?? [] }, matches, this.limit, () =>
        this.findPlace(),
      ),
  }).asReadonly();

  constructor() {
    this.store.follow(() => ({ isLive: true, top: true, limit: this.limit }));
    everyMinute(() => this.store.reload());
  }

  private findPlace(): number | undefined {
    const item = this.element.querySelector<HTMLElement>('.tv-information-bar-item');
    const strip = this.element.querySelector('.footer-container');
    // The computed transform holds the running animation's present position, and `m41` is its
    // shift in pixels, negative to the left. With items 100 px wide, -320 gives place 2. Without
    // an item the width is 0, and no place is given.
    const moved = strip && new DOMMatrix(getComputedStyle(strip).transform).m41;
    return findLeftResult(Math.abs(moved ?? 0), item?.offsetWidth ?? 0);
  }
}
