/*
 * Shows one match and lets it be put into either container. The input supplies the match and its
 * id, and a subscription by that id supplies fresher data for display. Which containers hold the
 * match is read from the shared ScenicViewService, so each item reflects a choice made in any
 * other.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { withPeriod } from '@modules/core/api/classic/match-changes';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { MatchClockComponent } from '@modules/shared/match-labels/match-clock.component';
import { Match } from '@modules/shared/models/match';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { switchMap } from 'rxjs';

/** A live match in the strip of the panoramic view, with a button for each half that can show it. */
@Component({
  selector: 'scenic-view-list-item',
  imports: [MatchClockComponent, ParticipantsPipe, ZvkIconComponent],
  templateUrl: './scenic-view-list-item.component.html',
  styleUrl: './scenic-view-list-item.component.scss',
  host: { '[class.is-active]': 'shownIn().length > 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewListItemComponent {
  readonly match = input.required<Match>();

  private readonly matches = inject(MatchesService);
  private readonly scenicView = inject(ScenicViewService);
  /**
   * Relies on an enum with string values: for a numeric one Object.values would list the names as
   * well.
   */
  protected readonly containers = Object.values(ScenicViewContainer);
  protected readonly first = ScenicViewContainer.first;

  /** With its clock and its score. */
  private readonly told = toSignal(
    toObservable(computed(() => this.match().id)).pipe(switchMap((id) => this.matches.getMatchSubject(id))),
  );
  /**
   * The match from the input fills in until the subscription has delivered something.
   */
  protected readonly latest = computed(() => withPeriod(this.told() ?? this.match()));
  /** Sport, region and league. */
  protected readonly place = computed(() =>
    this.latest()
      .sportsGroups.slice(0, 3)
      .map(({ name }) => name)
      .join(' - '),
  );
  /**
   * Compared by id, since the selected object may be another instance of the same match. The
   * result is empty when no container shows it and has two entries when both do.
   */
  protected readonly shownIn = computed(() =>
    this.containers.filter((container) => this.scenicView.selectedMatch(container)()?.id === this.match().id),
  );

  /**
   * Replaces whatever the container held and leaves the other container as it is, so one match can
   * stand in both.
   */
  protected onSelect(container: ScenicViewContainer): void {
    this.scenicView.selectedMatch(container).set(this.match());
  }
}
