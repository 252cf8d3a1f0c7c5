import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Params } from '@angular/router';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { map } from 'rxjs';
import { EsportStreamEntry } from './esport-stream-entry';

/** Who plays in a stream, how it stands, and the odds. Of a match that is over the names stay. */
@Component({
  selector: 'esport-stream-market-selections-v2',
  imports: [MatchRowComponent, ParticipantsPipe],
  template: `
    @let match = stream().matchApi2;
    @if (isOpen()) {
      <match-row
        standsAlone
        [match]="match"
        [customLink]="viewerLink()"
        [replacesPage]="!!viewerLink()"
        [queryParams]="queryParams()"
        [primaryMarkets]="markets().get(match.id)"
        [col1PrimaryColumnConfig]="column()"
      />
    } @else {
      <p>{{ match.participants | participants }}</p>
    }
  `,
  styleUrl: './esport-stream-market-selections-v2.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamMarketSelectionsV2Component {
  readonly stream = input.required<EsportStreamEntry>();
  /** Leads to the stream itself, in place of the page that shows another one. */
  readonly viewerLink = input<string>();
  /** The match page belongs to the e-sport section then. */
  readonly queryParams = input<Params>({ fromEsport: 'true' });

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly matches = toSignal(this.selectors.getMatches());

  protected readonly isOpen = computed(() => this.matches()?.some(({ id }) => id === this.stream().matchApi2.id));
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  protected readonly column = toSignal(
    toObservable(this.stream).pipe(
      map(({ matchApi2 }) => [matchApi2]),
      this.selectors.selectDefaultPrimaryColumnConfig(),
    ),
  );
}
