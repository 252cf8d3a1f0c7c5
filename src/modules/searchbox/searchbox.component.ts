import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Match } from '@modules/shared/models/match';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SidebarSportsService } from '@modules/sidebar-sports/sidebar-sports.service';
import { map } from 'rxjs';

const SHORTEST_SEARCH = 3;

/** Finds teams among the live matches of the first-generation tree, once somebody has had that loaded. */
@Component({
  selector: 'searchbox',
  imports: [ParticipantsPipe, ZvkIconComponent],
  templateUrl: './searchbox.component.html',
  styleUrl: '../search-matches/matches-searchbox-live.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchboxComponent {
  private readonly matchView = inject(SingleMatchViewService);
  private readonly matches = toSignal(
    inject(SidebarSportsService).packagesChanged.pipe(
      map((packages) => packages.flatMap(({ group }) => group.matches)),
    ),
    { initialValue: [] },
  );

  /** Nothing while the text is too short. It stays as it is until the text changes, so that no line moves away. */
  protected readonly foundMatches = signal<readonly Match[] | undefined>(undefined);

  protected search(text: string): void {
    this.foundMatches.set(text.length < SHORTEST_SEARCH ? undefined : this.filter(text));
  }

  protected navigateToMatch(match: Match, input: HTMLInputElement): void {
    input.value = '';
    this.search('');
    this.matchView.openMatch(match);
  }

  private filter(text: string): Match[] {
    const wanted = text.toLowerCase();
    return this.matches().filter(
      ({ isVisible, participants: { home, away } }) =>
        isVisible && [home, away].some((name) => name?.toLowerCase().includes(wanted)),
    );
  }
}
