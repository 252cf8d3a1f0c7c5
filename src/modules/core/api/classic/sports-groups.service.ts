import { inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { BehaviorSubject, catchError, firstValueFrom, map, Observable, Subject, tap } from 'rxjs';
import { SportsTree } from './sports-tree';
import { AddSportsGroupEvent, ChannelParameter, UpdateSportsGroupEvent, WebsocketChannel } from './websocket-messages';
import { WebsocketService } from './websocket.service';

/** How many milliseconds a list of groups serves all who ask for the same. */
const CACHE_TIMEOUT = 15_000;

/** The sports groups of the first-generation offer. In the second generation it has none. */
@Injectable({ providedIn: 'root' })
export class SportsGroupsService extends SportsTree {
  private readonly injector = inject(Injector);
  /** The list that was loaded last. Its counts follow the socket. */
  readonly sportsGroups = new BehaviorSubject<SportsGroup[]>([]);
  readonly sportsGroupCountUpdated = new Subject<SportsGroup>();

  private readonly memoGetData = new KeptResponses<string, SportsGroup[]>({
    window: CACHE_TIMEOUT,
    keepFailures: true,
  });

  constructor() {
    super();
    if (!this.environment.api2Enabled) {
      this.wsService.addSportsGroup.pipe(takeUntilDestroyed()).subscribe((event) => void this.addSportsGroup(event));
      this.wsService.updateSportsGroup.pipe(takeUntilDestroyed()).subscribe((event) => this.updateSportsGroup(event));
    }
  }

  /** It connects as soon as it exists, and a visitor of the second generation has no use for it. */
  get wsService(): WebsocketService {
    return this.injector.get(WebsocketService);
  }

  getSingleData(id: number | string): Observable<SportsGroup> {
    return this.request<SportsGroup>(encodePathSegment(id), this.language).pipe(
      catchError((error: unknown) => this.handlerErrorRx(error)),
    );
  }

  /** With ids, one entry for each of them, in their order. */
  getData(parentIds: readonly number[] = [], ids: readonly number[] = []): Promise<(SportsGroup | undefined)[]> {
    const params = { ...idsParam('parent_id', parentIds), ...idsParam('sports_groups_ids', ids), ...this.language };
    const groups$ = this.memoGetData.get(`${parentIds}#${ids}`, this.request<SportsGroup[]>('', params)).pipe(
      map((groups) => (ids.length > 0 ? ids.map((id) => groups.find((group) => Number(group.id) === id)) : groups)),
      catchError((error: unknown) => this.handlerErrorRx(error)),
    );
    return firstValueFrom(groups$, { defaultValue: [] });
  }

  sportsGroupsSubscription(parentIds: readonly number[] = []): Observable<SportsGroup[]> {
    return this.request<SportsGroup[]>('', idsParam('parent_id', parentIds)).pipe(
      tap((groups) => this.sportsGroups.next(groups)),
    );
  }

  /** From now on `sportsGroups` follows what the socket tells of the groups below a parent. */
  subscribeChannel(channel: WebsocketChannel, parameter: ChannelParameter): void {
    this.wsService.subscribe(channel, parameter);
    this.wsService.getSportsGroups = () => this.sportsGroups.value;
  }

  /** Whoever has shown that a count has changed takes the mark off the group. */
  forgetChange(id: number, mark: 'liveChange' | 'prematchChange'): void {
    const group = this.sportsGroups.value.find((known) => known.id === id);
    if (group?.[mark]) {
      delete group[mark];
      this.sportsGroupCountUpdated.next(group);
    }
  }

  /** What the socket tells of a new group isn't all of it. */
  private async addSportsGroup({ incoming }: AddSportsGroupEvent): Promise<void> {
    const groups = this.sportsGroups.value;
    groups.push(incoming);
    const [group] = await this.getData([], [incoming.id]).catch(() => []);
    const index = groups.indexOf(incoming);
    if (group && index >= 0) {
      groups[index] = group;
    }
  }

  private updateSportsGroup({ incoming, index }: UpdateSportsGroupEvent): void {
    const group = this.sportsGroups.value[index];
    if (!group) {
      return;
    }
    if (group.count.live !== incoming.count.live) {
      group.count.live = incoming.count.live;
      group.liveChange = true;
      this.sportsGroupCountUpdated.next(group);
    }
    if (group.count.prematch !== incoming.count.prematch) {
      group.count.prematch = incoming.count.prematch;
      group.prematchChange = true;
      this.sportsGroupCountUpdated.next(group);
    }
  }
}

function idsParam(key: string, ids: readonly number[]): Record<string, string> {
  return ids.length > 0 ? { [key]: ids.join() } : {};
}
