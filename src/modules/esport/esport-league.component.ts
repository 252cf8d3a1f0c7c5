import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EsportMatchesListConfig } from '@modules/esport-soon/esport-matches-list-config';
import { EsportMatchesListV2Component } from '@modules/esport-soon/esport-matches-list-v2.component';
import { selectSettled } from '@modules/shared/services/navigation/select-settled';
import { readSportsGroupsIds } from '@modules/sports-groups-container/grid/read-sports-groups-ids';
import { selectPageSegments } from '@store/router.selector';
import { map } from 'rxjs';

/** The matches of one e-sport league. */
@Component({
  selector: 'esport-league',
  imports: [EsportMatchesListV2Component],
  template: `
    <!-- A new league has a list of its own. -->
    @for (leagueId of leaguesIds(); track leagueId) {
      <esport-matches-list-v2 [esportConfig]="esportConfig" [matchesForLeagueId]="leagueId" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportLeagueComponent {
  protected readonly esportConfig: EsportMatchesListConfig = { showDisciplines: false, showLeaguesHeader: false };
  protected readonly leaguesIds = toSignal(
    selectSettled(selectPageSegments).pipe(map((segments) => readSportsGroupsIds(segments).slice(-1))),
  );
}
