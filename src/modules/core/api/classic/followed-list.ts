import { Match } from '@modules/shared/models/match';
import { Subject } from 'rxjs';
import { Incoming } from './websocket-messages';

/** How the socket concerns a list. */
export interface FollowedListOptions {
  /** Such as "matches_5": where the list hears of matches that it lacks. */
  readonly channels: readonly string[];
  /** Whether a match that begins joins the list. */
  readonly admits: (match: Match) => boolean;
}

/** Which matches a list holds, in their order. The records themselves are the same for all lists. */
export class FollowedList {
  /** A match has joined or left, or looks different in a list. */
  readonly changed$ = new Subject<void>();

  /** With the time when the socket brought the match; 0 when an answer did. */
  private readonly joined = new Map<Match['id'], number>();

  constructor(private readonly options: FollowedListOptions) {}

  get ids(): Match['id'][] {
    return [...this.joined.keys()];
  }

  has(id: Match['id']): boolean {
    return this.joined.has(id);
  }

  isOpenFor(match: Incoming<Match>): boolean {
    return !this.has(match.id) && this.options.channels.includes(match.channel) && this.options.admits(match);
  }

  add(id: Match['id']): void {
    this.joined.set(id, performance.now());
    this.changed$.next();
  }

  /** An answer doesn't know the matches that have joined since its request left. */
  replace(ids: readonly Match['id'][], askedAt: number): void {
    const since = [...this.joined].filter(([, time]) => time > askedAt);
    this.joined.clear();
    ids.forEach((id) => this.joined.set(id, 0));
    since.forEach(([id, time]) => this.joined.set(id, time));
    this.changed$.next();
  }
}
