import { inject } from '@angular/core';
import { ApiConfig } from '@modules/core/api-providers/api-config';
import { EarlyRequests } from '@modules/shared/helpers/early-requests';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { Match } from '@modules/shared/models/match';
import { catchError, firstValueFrom, map, Observable } from 'rxjs';
import { BaseApiService } from '../base/base-api.service';

type MatchId = Match['id'];

export interface MatchStream {
  readonly streamUrl: string;
  readonly provider: 'bc' | 'br';
}

interface StreamJson {
  readonly hls_url: string;
}

/** What the first-generation offer can be asked about matches. */
export abstract class MatchesRequests extends BaseApiService {
  protected readonly matchesUrl = `${this.url}${this.offerUrl}matches/`;
  protected readonly language = inject(ApiConfig).apiLanguage;
  private readonly earlyTopMatches = new EarlyRequests<string, Match[]>();

  /** Dates are texts in ISO form; an empty one sets no limit. */
  requestMatches(
    sportsGroupsIds: readonly number[] = [],
    isLive = false,
    dateFrom = '',
    dateTo = '',
    tv = false,
  ): Observable<Match[]> {
    return this.request('', this.setOptions(sportsGroupsIds, isLive, dateFrom, dateTo, tv));
  }

  /** The most important ones of all sports. */
  requestTopMatches(limit = 0, isLive = false): Observable<Match[]> {
    const kind = isLive ? 'live' : 'pre';
    const request = this.request<Match[]>(`top/${kind}/`, { limit: String(limit), lang: this.language });
    return this.earlyTopMatches.get(kind + limit, request);
  }

  /** For a list of live matches that is still to be built: its first request takes this answer. */
  requestTopLiveEarly(limit: number): void {
    this.earlyTopMatches.send(`live${limit}`, this.requestTopMatches(limit, true));
  }

  getMatches(...query: Parameters<MatchesRequests['requestMatches']>): Promise<Match[]> {
    return this.promise(this.requestMatches(...query));
  }

  /** With all its markets when it is to be full. */
  getMatchById(id: MatchId, full = false): Promise<Match> {
    return this.promise(this.requestMatch(id, full));
  }

  /** The full match; nothing without an id. */
  async getMatch(id: MatchId | null | undefined): Promise<Match | undefined> {
    return id ? this.getMatchById(id, true) : undefined;
  }

  /** Where the match can be watched, if anywhere. */
  getMatchStream(id: MatchId): Observable<MatchStream | undefined> {
    return this.request<{ bc_stream?: StreamJson; br_stream?: StreamJson }>(
      `tv-stream-v2/${encodePathSegment(id)}`,
    ).pipe(
      map(({ bc_stream: bc, br_stream: br }) => {
        if (bc) {
          return { streamUrl: bc.hls_url, provider: 'bc' };
        }
        return br && { streamUrl: br.hls_url, provider: 'br' };
      }),
    );
  }

  protected requestMatch(id: MatchId, full: boolean): Observable<Match> {
    return this.request(`${full ? 'full/' : ''}${encodePathSegment(id)}`);
  }

  protected setOptions(
    sportsGroupsIds: readonly number[],
    isLive: boolean,
    dateFrom: string,
    dateTo: string,
    tv = false,
  ): Record<string, string> {
    const ids = sportsGroupsIds.filter(Boolean).join();
    return {
      is_live: String(isLive),
      ...(ids && { sports_groups_ids: ids }),
      ...(dateFrom && { date_from: dateFrom }),
      ...(dateTo && { date_to: dateTo }),
      ...(tv && { tv_stream_booked: 'true' }),
      lang: this.language,
    };
  }

  protected request<Answer>(path: string, params: Record<string, string> = {}): Observable<Answer> {
    return this.http.get<Answer>(this.matchesUrl + path, { headers: this.headers, params, withCredentials: true });
  }

  private promise<Answer>(answer$: Observable<Answer>): Promise<Answer> {
    return firstValueFrom(answer$.pipe(catchError((error: unknown) => this.handlerErrorRx(error))));
  }
}
