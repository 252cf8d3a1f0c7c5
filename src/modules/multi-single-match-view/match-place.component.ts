/*
 * Renders the heading over a match: a flag whose class comes from the label of the second sports
 * group, the joined names of the groups, and a close button. The component doesn't remove the
 * match itself; a click emits an event, and the parent decides what follows.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Above one of several matches on a page: where it is played, and the way to close it. */
@Component({
  selector: 'match-place',
  imports: [ZvkIconComponent],
  template: `
    <span class="league-head__flag {{ match()?.sportsGroups?.[1]?.label }}"></span>
    <span class="league-head__name">{{ name() }}</span>
    <button type="button" class="btn-icon btn-close" aria-label="Fechar partida" (click)="closed.emit()">
      <zvk-icon name="close" />
    </button>
  `,
  host: { class: 'league-head' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchPlaceComponent {
  readonly match = input<Match>();
  readonly closed = output();

  /**
   * Two groups named "Futebol" and "Brasil" give "Futebol - Brasil". Without a match it is
   * undefined, and the heading shows no text.
   */
  protected readonly name = computed(() =>
    this.match()
      ?.sportsGroups.map(({ name }) => name)
      .join(' - '),
  );
}
