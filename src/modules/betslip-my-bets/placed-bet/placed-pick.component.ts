/*
 * Lays out three lines for one pick: the start, the sides of the match, and the market with the
 * selection. All of it derives from the item; a missing match is replaced by an empty object, so
 * the later steps can read it without checks. The sides become a button only if links are allowed
 * and the match has an id, and a press emits that id to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { formatDate } from '@modules/shared/helpers/date';
import type { MyBetItem } from '@modules/shared/models/my-bet';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** What was picked, on which match, and when that begins. The odds stand beside it. */
@Component({
  selector: 'placed-pick',
  imports: [ZvkIconComponent],
  template: `
    <p class="bet-row__when">
      @if (isVirtual()) {
        <zvk-icon name="virtual-sports" role="img" aria-label="Esporte virtual" />
      } @else if (isLive()) {
        <span class="bet-row__live">LIVE</span>
      }
      <span class="bet-row__date">{{ start() }}</span>
    </p>
    <p class="bet-row__game">
      @if (isLink() && match().id; as matchId) {
        <button type="button" (click)="openMatch.emit(matchId)">{{ sides() }}</button>
      } @else {
        {{ sides() }}
      }
    </p>
    <p class="bet-row__pick">
      <span class="bet-row__market">{{ item().selection.market.name }}: </span>{{ item().selection.name }}
    </p>
  `,
  styleUrls: ['../../betslip/bets/pick.scss'],
  styles: `
    :host {
      position: relative;
      display: block;
      flex: 1;
      min-width: 0;
    }

    .bet-row__live {
      color: var(--kv-board-clock);
    }

    .bet-row__date {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    // The whole text leads to the match.
    button::after {
      position: absolute;
      inset: -4px 0;
      content: '';
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlacedPickComponent {
  readonly item = input.required<MyBetItem>();
  readonly isVirtual = input(false);
  /**
   * Gives way to `isVirtual`: a virtual pick shows its icon and never the LIVE mark.
   */
  readonly isLive = input(false);
  /** Whether the match can be opened from here. */
  readonly isLink = input(false);
  /**
   * Carries the id of the match, which the template has already checked to be present.
   */
  readonly openMatch = output<number | string>();

  /** Old bets may have lost theirs. */
  protected readonly match = computed<Partial<MyBetItem['match']>>(() => this.item().match ?? {});
  /**
   * The quotes keep the comma and both "de" as plain text; unquoted letters would be read as parts
   * of the date pattern.
   */
  protected readonly start = computed(() =>
    formatDate(this.match().date ?? '', "HH:mm ',' EEEE, d 'de' MMMM 'de' yyyy"),
  );
  protected readonly sides = computed(() => sidesOf(this.match()).join(' vs '));
}

/** One name or two: an event without sides has its own. */
export function sidesOf({ name = '', participants }: Partial<MyBetItem['match']>): string[] {
  // Participants win over the name, and an empty side is dropped, so a lone home side gives one
  // entry. Without participants, "A vs B" gives two entries and "Cup winner" one. The limit of 2
  // cuts "A vs B vs C" down to A and B.
  return participants ? [participants.home, participants.away].filter(Boolean) : name.split(' vs ', 2);
}
