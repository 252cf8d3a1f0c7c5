/*
 * Draws the match with its odds while the list store holds it as visible, and only the names
 * otherwise. The store serves just for that decision: the match handed on and its column come from
 * the input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Params } from '@angular/router';
import { MatchItemComponent } from '@modules/matches-list/match-item/match-item.component';
import { MatchesListStore } from '@modules/matches-list/matches-list.store';
import { Match } from '@modules/shared/models/match';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';

/** The match of a first-generation stream. */
@Component({
  selector: 'esport-stream-primary-market-selections',
  imports: [MatchItemComponent, ParticipantsPipe],
  template: `
    @if (isOpen()) {
      <match-item
        standsAlone
        live
        [matchData]="match()"
        [marketsIds]="columns()"
        [customLink]="viewerLink()"
        [replacesPage]="!!viewerLink()"
        [queryParams]="queryParams()"
      />
    } @else {
      <p>{{ match().participants | participants }}</p>
    }
  `,
  styleUrl: './esport-stream-market-selections-v2.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamPrimaryMarketSelectionsComponent {
  readonly match = input.required<Match>();
  readonly viewerLink = input<string>();
  readonly queryParams = input<Params>();

  private readonly matches = inject(MatchesListStore).matches;

  /**
   * One entry must meet both conditions: a stored match with the right id but isVisible false
   * leaves only the names. A store without a list gives undefined, to the same effect.
   */
  protected readonly isOpen = computed(() =>
    this.matches()?.some(({ id, isVisible }) => id === this.match().id && isVisible),
  );
  /** That of its first market. */
  protected readonly columns = computed(() => {
    // Without markets, or without a column in the first one, the result is [] and not [undefined].
    // Later markets are not looked at.
    const column = this.match().primaryMarkets?.[0]?.primaryColumn;
    return column ? [column] : [];
  });
}
