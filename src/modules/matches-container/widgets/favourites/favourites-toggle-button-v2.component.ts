import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { OfferedMatch } from './favourites-data';
import { FavouritesV2Service } from './favourites-v2.service';

/** The heart that marks a match or a league as a favourite. */
@Component({
  selector: 'favourites-toggle-button-v2',
  imports: [IconToggleComponent],
  template: `
    @if (visible()) {
      <icon-toggle class="heart-wrapp" icon="favorites" [label]="label()" [isActive]="isActive()" (toggle)="toggle()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesToggleButtonV2Component {
  readonly match = input<OfferedMatch>();
  /** The button stands for this league when it has no match. */
  readonly leagueId = input<number>();
  readonly visible = input(true);
  /** Whose heart it is, for those who don't see where it stands. */
  readonly name = input<string>();

  private readonly favourites = inject(FavouritesV2Service);
  private readonly data = toSignal(this.favourites.favoritesData$, { requireSync: true });

  protected readonly isActive = computed(() => {
    const { leagues, matches } = this.data();
    const matchId = this.match()?.id;
    const leagueId = this.leagueId();
    return (
      (matchId !== undefined && matches.some(({ id }) => id === matchId)) ||
      (leagueId !== undefined && leagues.includes(leagueId))
    );
  });
  protected readonly label = computed(() => ['favoritos', this.name()].filter(Boolean).join(': '));

  protected toggle(): void {
    const match = this.match();
    const leagueId = this.leagueId();
    if (match) {
      this.favourites.toggleMatch(match);
    } else if (leagueId !== undefined) {
      this.favourites.toggleLeague(leagueId);
    }
  }
}
