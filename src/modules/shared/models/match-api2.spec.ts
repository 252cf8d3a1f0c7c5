/*
 * Checks how MatchApi2 reads a match record, fills gaps, merges live changes and converts to the
 * small match for visualisations. The tests share one JSON record from matchJson and override
 * single keys of it. Expected values double as worked examples of the defaults: placeholder
 * groups, empty names and the last order.
 */
import { MatchApi2, MatchChanges } from './match-api2';
import { MatchStateApi2 } from './match-state-api2';
import { MatchStatsApi2 } from './match-stats-api2';
import { MatchJson } from './offer-json';

const state = { status: 'open', is_live: true, is_pre: false, is_stale: false, markets_count: 12 };

/**
 * The changes are spread last and replace whole top-level keys: passing integrations with one id
 * removes the other two.
 */
function matchJson(changes: Partial<MatchJson> = {}): MatchJson {
  return {
    match_id: 'bc:1',
    date: '2026-05-01T18:00:00Z',
    home: ['Ana Prado', 'Lia Reis'],
    away: ['Eva Luz'],
    sports_groups_ids: [1, 20, 300],
    sports_groups: [
      { sports_group_id: 1, parent_id: null, name: 'Futebol', label: 'football', order: 4 },
      { sports_group_id: 20, parent_id: 1, name: 'Brasil', names: { en: 'Brazil (South)' }, order: 0 },
      { sports_group_id: 300, parent_id: 20, name: 'Série A', label: 'Série A' },
    ],
    state,
    integrations: { livescorepro_id: 'live-1', scoreframe_id: 'frame-1', betbuilder_id: 'builder-1' },
    streams: { enabled: true, countries: ['BR'], stream_provider: 'bc' },
    rank: 7,
    ...changes,
  };
}

describe('MatchApi2', () => {
  it('is built from the server’s record', () => {
    const match = MatchApi2.fromJson(matchJson({ home_labels: ['Ana'], group: { id: -1 } }));
    // Region 20 has order 0 in the JSON, which counts as no order and becomes 99999999. The labels
    // show the normalising: lower case, no accents, no brackets, and the English name wins over
    // the local one.
    expect(match).toMatchObject({
      id: 'bc:1',
      homeEn: 'Ana',
      awayEn: '',
      participants: { home: 'Ana Prado,Lia Reis', away: 'Eva Luz' },
      discipline: { id: 1, parentId: null, order: 4, label: 'football' },
      region: { id: 20, order: 99999999, label: 'brazil south' },
      league: { id: 300, label: 'serie a' },
      marketsCount: 12,
      state: { isLive: true, isVisible: true, isSuspended: false, isClosed: false },
      streams: { enabled: true, countries: ['BR'], stream_provider: 'bc' },
      isTopGroup: true,
      livescoreproId: 'live-1',
      scoreframeId: 'frame-1',
      betbuilderId: 'builder-1',
    });
    expect(match.sportsGroups).toEqual([match.discipline, match.region, match.league]);
  });

  it('puts a placeholder where a group is unknown', () => {
    const [discipline, , league] = matchJson().sports_groups ?? [];
    // The null keeps the league at index 2; without it the league would be read as the region.
    const match = MatchApi2.fromJson(matchJson({ sports_groups: [discipline, null, league] }));
    // The id 20 comes from the second entry of sports_groups_ids and the parent 1 from the first.
    expect(match.region).toEqual({ id: 20, name: '', label: '', parentId: 1, order: 99999999, count: { prematch: 0 } });
    expect(match.league.name).toBe('Série A');
    expect(match.sportsGroups.map(({ id }) => id)).toEqual([1, 300]);
  });

  it.each([
    ['bc:1', 1, 'bc', true],
    ['bc:1', 2, 'bc', false],
    ['bg:1', 1, 'bg', false],
    ['m:1', 4, 'bg', false],
  ])('%s in discipline %i: provider "%s", visualisation %s', (match_id, discipline, provider, bcVizuExist) => {
    // With no groups in the record the discipline is a placeholder, yet its id from
    // sports_groups_ids still takes part in the visualisation check.
    const json = matchJson({ match_id, sports_groups: [], sports_groups_ids: [discipline, 20, 300] });
    expect(MatchApi2.fromJson(json)).toMatchObject({ provider, bcVizuExist });
  });

  it('reads a record with little more than an id and a state, and leaves a worse one out of its list', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const bare = { match_id: 'm:2', state } as MatchJson;
    // The third record fails inside MatchStateApi2.fromJson, the first two already in
    // MatchApi2.fromJson.
    const broken = [
      matchJson({ match_id: undefined }),
      matchJson({ state: undefined }),
      matchJson({ state: { ...state, is_live: undefined! } }),
    ];
    const matches = MatchApi2.fromJsonArray([...broken, bare]);
    expect(matches).toHaveLength(1);
    expect(matches[0]).toMatchObject({ id: 'm:2', participants: { home: '', away: '' }, streams: { enabled: false } });
    // One logged error for each dropped record; the bare one causes none.
    expect(log).toHaveBeenCalledTimes(3);
  });

  it('takes a live change over into a new record', () => {
    const match = MatchApi2.fromJson(matchJson());
    const changes: MatchChanges = {
      marketsCount: 3,
      state: MatchStateApi2.fromJson({ ...state, status: 'suspended' }),
      info: 'Intervalo',
      livescoreproId: undefined,
      scoreframeId: 'frame-2',
      bgBetbuilderExist: true,
      abiosEnabled: true,
      scoreTracker: 'tracker-2',
    };
    const merged = MatchApi2.mergeWithMatchPartial(match, changes);
    // The changes hold no rank and no streams, so the expected record keeps rank 7 and the old
    // streams.
    expect(merged).toEqual(Object.assign(MatchApi2.fromJson(matchJson()), changes));
    // The merge must leave its input alone: the change clears this id in the new record while the
    // old one still has it.
    expect(match.livescoreproId).toBe('live-1');
    expect(MatchApi2.mergeWithMatchPartial(match, { ...changes, rank: 9 }).rank).toBe(9);
  });

  it('becomes the small match that visualisations take, if they can draw it', () => {
    const stats = MatchStatsApi2.fromJson({ match_statistics_id: 5, match_id: 'bc:1', info: '2º tempo' });
    const convert = (changes: Partial<MatchJson>) =>
      MatchApi2.toApi1PartialVisualizations(MatchApi2.fromJson(matchJson(changes)), stats);

    expect(convert({ info: 'Pênalti' })).toMatchObject({
      id: 'bc:1',
      isLive: true,
      livescoreproId: 'live-1',
      stats: { info: '2º tempo Pênalti' },
      sportsGroups: [{ label: 'football', name: 'Futebol' }, { name: 'Brasil' }, { name: 'Série A' }],
    });
    // A live match needs the livescorepro id; the scoreframe id does not stand in for it.
    expect(convert({ integrations: { scoreframe_id: 'frame-1' } })).toBeUndefined();
    expect(
      convert({ state: { ...state, is_live: false, is_pre: true }, integrations: { livescorepro_id: 'live-1' } }),
    ).toBeUndefined();
    // Neither source has a text, so the empty join turns into null.
    expect(MatchApi2.prepareMatchStatsInfo(MatchApi2.fromJson(matchJson()), null)).toBeNull();
  });
});
