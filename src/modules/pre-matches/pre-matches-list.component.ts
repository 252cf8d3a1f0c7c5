import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { PrematchesListContainerComponent } from '@modules/matches-container/prematches-list/prematches-list-container.component';
import { map } from 'rxjs';

/** The page of one league. */
@Component({
  selector: 'pre-matches-list',
  imports: [PrematchesListContainerComponent],
  template: `<prematches-list-container [selectedLeagueId]="sportsGroupsId()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesListComponent {
  protected readonly sportsGroupsId = toSignal(inject(ActivatedRoute).params.pipe(map(({ id }) => Number(id))));
}
