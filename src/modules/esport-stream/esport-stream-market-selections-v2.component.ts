/*
 * Shows a stream's match as a full row with its odds while the engine holds that match, and as
 * bare names otherwise. The match itself comes in as an input, whereas the markets and the column
 * come from the selectors.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Params } from '@angular/router';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { map } from 'rxjs';

/** The match of a second-generation stream. */
@Component({
  selector: 'esport-stream-market-selections-v2',
  imports: [MatchRowComponent, ParticipantsPipe],
  template: `
    @if (isOpen()) {
      <match-row
        standsAlone
        [match]="match()"
        [customLink]="viewerLink()"
        [replacesPage]="!!viewerLink()"
        [queryParams]="queryParams()"
        [primaryMarkets]="markets().get(match().id)"
        [col1PrimaryColumnConfig]="column()"
      />
    } @else {
      <p>{{ match().participants | participants }}</p>
    }
  `,
  styleUrl: './esport-stream-market-selections-v2.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamMarketSelectionsV2Component {
  readonly match = input.required<MatchApi2>();
  readonly viewerLink = input<string>();
  readonly queryParams = input<Params>();

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly matches = toSignal(this.selectors.getMatches());

  /**
   * Compared by id, since the input and the engine may hold different objects for one match. Until
   * the matches arrive this is undefined, which the template treats as closed, so the names show
   * first.
   */
  protected readonly isOpen = computed(() => this.matches()?.some(({ id }) => id === this.match().id));
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  /**
   * The operator works on a list of matches, hence the array around the single one. Going through
   * toObservable lets the column follow a change of the input.
   */
  protected readonly column = toSignal(
    toObservable(this.match).pipe(
      map((match) => [match]),
      this.selectors.selectDefaultPrimaryColumnConfig(),
    ),
  );
}
