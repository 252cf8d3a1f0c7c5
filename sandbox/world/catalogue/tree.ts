/*
 * Derives two things from the lists of sports and leagues: the tree of groups, from discipline
 * through region to league, and the numbering of markets and their columns. Ids are computed from
 * positions in those lists, so reordering them changes ids.
 */
import { PrimaryColumnJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import { footballCombinations } from '../offer/football-combinations';
import { KindPlace } from '../offer/market-offer';
import { League, leagues } from './leagues';
import { Sport, sports } from './sports';

/** The ids of a league's discipline, region and itself. */
export function groupIdsOf(league: League): number[] {
  return [league.sportId, regionId(league), league.id];
}

/** Each discipline has regions of its own: 2101 is the first one of discipline 1. */
function regionId({ sportId, region }: League): number {
  // A Set keeps the order of first appearance, which numbers the regions. Portugal is the third of
  // sport 1: 2000 + 100 + 2 + 1 = 2103.
  const labels = [
    ...new Set(leagues.filter((league) => league.sportId === sportId).map((league) => league.region.label)),
  ];
  return 1000 * (sportId + 1) + 100 + labels.indexOf(region.label) + 1;
}

/** All groups, without coming matches yet. */
export function sportsGroups(): SportsGroupJson[] {
  const groups: SportsGroupJson[] = [];
  const add = (
    id: number,
    parentId: number | null,
    { name, en, label }: Pick<Sport, 'name' | 'en' | 'label'>,
  ): void => {
    // Counted before the push, so the first child of a parent gets 1.
    const order = groups.filter((group) => group.parent_id === parentId).length + 1;
    groups.push({
      sports_group_id: id,
      parent_id: parentId,
      name,
      label,
      names: { en },
      order,
      count: { prematch: 0 },
    });
  };
  sports.forEach((sport) => add(sport.id, null, sport));
  for (const league of leagues) {
    const region = regionId(league);
    // Several leagues can share a region, which is added with the first of them only.
    if (!groups.some((group) => group.sports_group_id === region)) {
      add(region, league.sportId, league.region);
    }
  }
  leagues.forEach((league) => add(league.id, regionId(league), league));
  return groups;
}

/**
 * Each sport has room for 100 class ids: a 101st market of sport 1 would get 201, the first id of
 * sport 2.
 */
const kindsBySport = new Map<number, readonly KindPlace[]>(
  sports.map(({ id, markets }) => [
    id,
    markets.map((kind, index) => ({
      kind,
      classId: 100 * id + index + 1,
      position: index + 1,
      columnId: kind.column ? 100 * id + index + 1 : null,
    })),
  ]),
);

export function kindsOf(sportId: number): readonly KindPlace[] {
  return kindsBySport.get(sportId) ?? [];
}

/** Enough for 1,000 markets. */
export const greatMatchKinds: readonly KindPlace[] = [
  ...kindsOf(1),
  ...footballCombinations.map((kind, index) => ({
    kind,
    classId: 10_001 + index,
    position: 101 + index,
    columnId: null,
  })),
];

export function primaryColumns(): PrimaryColumnJson[] {
  return sports.flatMap((sport) =>
    kindsOf(sport.id).flatMap(({ kind, columnId, position }) =>
      kind.column && columnId
        ? {
            primary_column_id: columnId,
            sports_group_id: sport.id,
            name: kind.column.name,
            columns: Object.fromEntries(kind.column.captions.map((caption, index) => [String(index + 1), caption])),
            has_line: kind.lines !== undefined,
            position,
          }
        : [],
    ),
  );
}
