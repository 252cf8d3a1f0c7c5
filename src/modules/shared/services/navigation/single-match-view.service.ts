/*
 * Builds the address of a match's page and navigates there, for both generations of matches. A
 * match is first reduced to its ids and names, these become router commands, and the commands
 * become one encoded string with query and fragment at the end. Navigation uses that same string,
 * so a link and a click lead to the same place. The subjects are state that is shared through this
 * root service; none of the methods here reads or feeds them.
 */
import { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BehaviorSubject, Subject } from 'rxjs';
import { SingleMatchViewParentType } from '../../enums/single-match-view-parent-type.enum';
import { VisualizationType } from '../../enums/visualization-type.enum';
import { classicMatchId } from '../../helpers/classic-match-id';
import { encodeNameSegment } from '../../helpers/encode-path-segment';
import { Match } from '../../models/match';
import { MatchApi2 } from '../../models/match-api2';
import { Participants } from '../../models/participants';
import { HelperService } from '../helpers/helper.service';

/**
 * Ids may be numbers or text with a prefix, such as `bc:7`.
 */
type Id = number | string;
export type MatchLinkExtras = Pick<NavigationExtras, 'queryParams' | 'fragment'>;
/** `replaceUrl` is for pages to which the back button must not lead. */
export type OpenMatchExtras = MatchLinkExtras & Pick<NavigationExtras, 'replaceUrl'>;

/** What a match's address is made of: its sports groups from the sport down, and the match's id last. */
export interface MatchLinkParts {
  /**
   * One entry longer than `names` and `labels`, because the match's id has no name beside it.
   */
  readonly ids: readonly Id[];
  readonly names: readonly string[];
  readonly labels: readonly string[];
}

/**
 * Each value ends in a slash and is written unencoded. `getLinkToMatch` relies on both: it leaves
 * the prefix as it is and removes the slash that joining doubles.
 */
const ROUTE_URLS: Readonly<Record<SingleMatchViewParentType, string>> = {
  [SingleMatchViewParentType.prematch]: '/br/pre-jogos/',
  [SingleMatchViewParentType.liveSingle]: '/br/ao vivo/única/',
  [SingleMatchViewParentType.liveConference]: '/br/ao vivo/',
  [SingleMatchViewParentType.betBuilder]: '/br/betbuilder/',
};

/** The way to the page of a match. */
@Injectable({ providedIn: 'root' })
export class SingleMatchViewService {
  private readonly helper = inject(HelperService);
  private readonly router = inject(Router);
  /**
   * Read once, when the service is created; a later change of the environment's value has no
   * effect here.
   */
  private readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;

  /** The first-generation match that a match page has announced last. */
  readonly matchChanged$ = new BehaviorSubject<Match | null>(null);

  /** What the user wants to see above the markets of first-generation matches; null while each shows its first choice. */
  readonly selectedVisualizationType$ = new BehaviorSubject<VisualizationType | null>(null);

  /** First-generation matches whose details the user has opened. */
  readonly matchDetailsViewed$ = new Subject<Match>();

  getMatchRouteUrl(parentType: SingleMatchViewParentType): string {
    return ROUTE_URLS[parentType];
  }

  /**
   * Without a second participant the first stands alone, with no `-vs-` left dangling.
   */
  participantsToUrlText({ home, away }: Participants): string {
    return away
      ? `${this.helper.stringToUrl(home)}-vs-${this.helper.stringToUrl(away)}`
      : this.helper.stringToUrl(home);
  }

  /**
   * The prefix has to stay the first command, since `getLinkToMatch` splits it off by position.
   * The `--` separates the names, whose number varies, from the ids. The commands aren't encoded
   * yet.
   */
  buildNavigatorToMatch(
    parentType: SingleMatchViewParentType,
    ids: readonly Id[],
    names: readonly string[],
    participants: Participants,
    navigationExtras: MatchLinkExtras = {},
  ): { commands: Id[]; navigationExtras: MatchLinkExtras } {
    const slugs = names.map((name) => this.helper.stringToUrl(name));
    return {
      commands: [this.getMatchRouteUrl(parentType), ...slugs, this.participantsToUrlText(participants), '--', ...ids],
      navigationExtras,
    };
  }

  /** An address as text. A live match never opens among the coming ones. */
  getLinkToMatch(
    isLive: boolean,
    ids: readonly Id[],
    names: readonly string[],
    participants: Participants,
    extras?: MatchLinkExtras,
    parentType?: SingleMatchViewParentType,
  ): string {
    // `||` also passes over a falsy parent type, not just a missing one. The rule that a live
    // match stays out of the coming ones depends on it, so `??` would not do the same.
    const section = parentType || (isLive ? SingleMatchViewParentType.liveSingle : SingleMatchViewParentType.prematch);
    const [prefix, ...segments] = this.buildNavigatorToMatch(section, ids, names, participants).commands;
    // Encoding the prefix would turn its slashes into `%2F`, so only the segments after it are
    // encoded. The replacement then mends the slash after the prefix as well as the gap of an
    // empty name: `/br/ao vivo/única/` and `''` and `ana` give `/br/ao vivo/única/ana`. It has to
    // run before the query is added, whose values may contain double slashes.
    const path = [prefix, ...segments.map(encodeNameSegment)].join('/').replace(/\/{2,}/g, '/');
    return path + writeExtras(extras);
  }

  /** Where bets are taken in the first generation, its own page of the match takes care of the rest. */
  getLinkToMatchApi2(match: MatchApi2, extras?: MatchLinkExtras, parentType?: SingleMatchViewParentType): string {
    if (!this.isApi2Enabled) {
      // This route needs the id alone, in its first-generation form: `bc:7001` gives
      // `/br/match-quick/7001`. Section and names play no part.
      return `/br/match-quick/${classicMatchId(match.id)}${writeExtras(extras)}`;
    }
    // The parent type goes into both calls, because the number of groups and the section have to
    // fit each other.
    const { ids, names } = this.getOpenMatchApi2Details(match, parentType);
    return this.getLinkToMatch(match.state.isLive, ids, names, match.participants, extras, parentType);
  }

  navigateToMatch(
    isLive: boolean,
    ids: readonly Id[],
    names: readonly string[],
    participants: Participants,
    extras?: OpenMatchExtras,
    parentType?: SingleMatchViewParentType,
  ): void {
    const link = this.getLinkToMatch(isLive, ids, names, participants, extras, parentType);
    // Query and fragment are already part of the link, and `navigateByUrl` would ignore them as
    // options. `replaceUrl` concerns the history and not the address, so it is passed separately.
    void this.router.navigateByUrl(link, { replaceUrl: extras?.replaceUrl });
  }

  openMatch(match: Match, extras?: OpenMatchExtras, parentType?: SingleMatchViewParentType): void {
    const { ids, names } = this.getOpenMatchDetails(match);
    // A match that doesn't say whether it is live counts as not live.
    this.navigateToMatch(!!match.isLive, ids, names, match.participants, extras, parentType);
  }

  openMatchApi2(match: MatchApi2, extras?: OpenMatchExtras, parentType?: SingleMatchViewParentType): void {
    const link = this.getLinkToMatchApi2(match, extras, parentType);
    void this.router.navigateByUrl(link, { replaceUrl: extras?.replaceUrl });
  }

  /**
   * A live match keeps just its first group, the sport. Slicing also copes with an empty list,
   * which leaves the match's id alone.
   */
  getOpenMatchDetails({ id, isLive, sportsGroups = [] }: Match): MatchLinkParts {
    return linkParts(id, isLive ? sportsGroups.slice(0, 1) : sportsGroups);
  }

  getOpenMatchApi2Details(match: MatchApi2, parentType?: SingleMatchViewParentType): MatchLinkParts {
    // With groups 1, 20 and 300, a live `bc:7` gives the ids 1 and `bc:7`. In the bet builder, or
    // before it starts, it gives all three groups and then `bc:7`.
    const isInLiveSection = match.state.isLive && parentType !== SingleMatchViewParentType.betBuilder;
    return linkParts(match.id, isInLiveSection ? [match.discipline] : match.sportsGroups);
  }
}

function writeExtras({ queryParams, fragment }: MatchLinkExtras = {}): string {
  // `HttpParams` encodes keys and values and writes the pairs. An empty object is still truthy and
  // yields a bare `?`; leave `queryParams` out to avoid it.
  const query = queryParams ? `?${new HttpParams({ fromObject: queryParams })}` : '';
  return query + (fragment ? `#${fragment}` : '');
}

/**
 * Keeps the groups in the order given, so callers must pass the sport first.
 */
function linkParts(
  matchId: Id,
  groups: readonly { readonly id: number; readonly name: string; readonly label: string }[],
): MatchLinkParts {
  return {
    ids: [...groups.map(({ id }) => id), matchId],
    names: groups.map(({ name }) => name),
    labels: groups.map(({ label }) => label),
  };
}
