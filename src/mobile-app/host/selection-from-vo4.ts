/*
 * Copies a selection toggled in the hosting page, with its match and market, into the app's models
 * and wraps them in one BetslipSelection. It is a plain mapping that keeps no state and checks
 * nothing.
 */
import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import type { Vo4ToggledSelection } from '@modules/shared/external-communication/vo4-host.model';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { Stats } from '@modules/shared/models/stats';

/** What the user has pressed in the hosting page, as the app's betslip takes it. */
export function selectionFromVo4(toggled: Vo4ToggledSelection, isApi2: boolean): BetslipSelection {
  const { selection, match, market, matchStats } = toggled;
  // These flags are the match's alone: the market brings its own state, and the selection is
  // always passed as not suspended. The state must be present, while matchStats may be missing and
  // then leaves info and score undefined.
  const { isSuspended, isVisible, isLive, isPre } = match.state;
  // The sports groups go from discipline through region to league, and just the first gets an id.
  return new BetslipSelection(
    new Selection({
      id: selection.id,
      isSuspended: false,
      name: selection.name,
      order: selection.order,
      rate: new Rate(selection.rate),
    }),
    new Match({
      id: match.id,
      sportsGroups: [
        new SportsGroup({ id: match.discipline.id, name: match.discipline.name }),
        new SportsGroup({ name: match.region.name }),
        new SportsGroup({ name: match.league.name }),
      ],
      isSuspended,
      isVisible,
      isLive,
      isPre,
      participants: new Participants(match.homePlayer, match.awayPlayer),
      date: match.date,
      stats: new Stats({ info: matchStats?.info, score: matchStats?.score }),
    }),
    new Market({
      id: market.id,
      name: market.name,
      isSuspended: market.state.isSuspended,
      isVisible: market.state.isVisible,
    }),
    isApi2,
    true,
  );
}
