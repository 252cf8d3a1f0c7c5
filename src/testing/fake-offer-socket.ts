import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { merge, NEVER, Observable, Subject } from 'rxjs';

type Operations = Pick<
  WebsocketRepository,
  | 'matchesInSportsGroup'
  | 'matchesInSportsGroups'
  | 'matchesInDisciplines'
  | 'marketsForMatch'
  | 'matchStatsForMatch'
  | 'statisticsReopened$'
>;

/** Takes the place of `WebsocketRepository`; the test plays the server. */
export class FakeOfferSocket implements Operations {
  private readonly channels = new Map<string, Subject<unknown>>();

  readonly statisticsReopened$ = new Subject<void>();

  readonly matchesInSportsGroup = (id: number) => this.channel<never>(`matches ${id}`);
  readonly matchesInSportsGroups = (ids: readonly number[]) =>
    merge(...[...new Set(ids)].map(this.matchesInSportsGroup));
  readonly matchesInDisciplines = (ids: readonly number[]) => merge(this.matchesInSportsGroups(ids), NEVER);
  readonly marketsForMatch = (id: string) => this.channel<never>(`markets ${id}`);
  readonly matchStatsForMatch = (id: string) => this.channel<never>(`statistics ${id}`);

  /** The channels that somebody follows, such as "markets bc:1", sorted. */
  get followed(): string[] {
    return [...this.channels].flatMap(([key, { observed }]) => (observed ? [key] : [])).sort();
  }

  /** Reaches those who follow the channel now. */
  send(channel: string, record: object): void {
    this.channels.get(channel)?.next(record);
  }

  private channel<Message>(key: string): Observable<Message> {
    const channel = this.channels.get(key) ?? new Subject<unknown>();
    this.channels.set(key, channel);
    return channel as Subject<unknown> as Subject<Message>;
  }
}
