import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SingleMatchViewParentType } from '@modules/single-match-view/single-match-view-parent-type.enum';
import { MatchLinkExtras, SingleMatchViewService } from '@modules/single-match-view/single-match-view.service';

/** The address of the match's page, in the given section or else where the match belongs. */
export function linkToMatch(
  links: SingleMatchViewService,
  match: MatchApi2,
  extras?: MatchLinkExtras,
  parentType?: SingleMatchViewParentType,
): string {
  const { ids, names } = links.getOpenMatchApi2Details(match, parentType);
  return links.getLinkToMatch(match.state.isLive, ids, names, match.participants, extras, parentType);
}
