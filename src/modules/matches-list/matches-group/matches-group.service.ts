import { Injectable } from '@angular/core';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';

/** The sports and leagues that the user has folded away: they are in every first-generation list, until the app ends. */
@Injectable({ providedIn: 'root' })
export class MatchesGroupService {
  readonly hiddenGroups = new FoldedGroups();
}
