/*
 * Serves groups from the world's map, after asks has checked the query and the headers. Both trees
 * share selectGroups: one hands it the world's groups as they are, the other a smaller map built
 * anew for the request. The handlers read offer.world when they run, so an answer comes from the
 * world of that moment.
 */
import { SportsGroupJson } from '@modules/shared/models/offer-json';
import { Query, asks, listOf } from '../http/question';
import { known } from '../http/refusals';
import type { Service } from '../services';
import { World, recommendations } from '../world';

type Groups = ReadonlyMap<number, SportsGroupJson>;

interface ListRoute {
  Querystring: Query;
}

const treeKeys = ['parent_id', 'sports_groups_ids', 'country'];

/** The tree of disciplines, regions and leagues, that of the bet builder, and what the operator recommends of them. */
export const groupsRoutes: Service = async (app, { operator }) => {
  const { offer } = operator;

  app.get<ListRoute>('/sports-groups/', asks({ keys: treeKeys }), async ({ query }) =>
    selectGroups(offer.world.groups, query),
  );

  app.get<ListRoute>('/sports-groups/primary-columns/', asks({ keys: ['sports_groups_ids'] }), async ({ query }) => {
    const sports = listOf(query['sports_groups_ids']).map(Number);
    return offer.world.columns.filter(({ sports_group_id: id }) => sports.includes(id));
  });

  app.get<{ Params: { id: string } }>('/sports-groups/:id', asks({ keys: ['country'] }), async ({ params }) =>
    known(offer.world.groups.get(Number(params.id))),
  );

  app.get<ListRoute>('/betbuilder/', asks({ keys: treeKeys }), async ({ query }) =>
    selectGroups(betBuilderGroups(offer.world), query),
  );

  app.get(
    '/recommendations/',
    asks({ keys: ['country'] }),
    async () => operator.recommendations ?? recommendations(offer.world),
  );
};

function selectGroups(groups: Groups, query: Query): SportsGroupJson[] {
  if (query['sports_groups_ids'] !== undefined) {
    // Groups come in the order of the ids, and ids without a group drop out.
    return listOf(query['sports_groups_ids']).flatMap((id) => groups.get(Number(id)) ?? []);
  }
  // "null" asks for the roots. Without the key Number gives NaN, which equals no parent_id, so the
  // list is empty.
  const parentId = query['parent_id'] === 'null' ? null : Number(query['parent_id']);
  return [...groups.values()].filter(({ parent_id }) => parent_id === parentId);
}

/** Only groups with matches for the bet builder, and only those matches counted. */
function betBuilderGroups({ groups, matches }: World): Groups {
  const counts = new Map<number, number>();
  for (const { match } of matches.values()) {
    if (match.integrations?.bg_betbuilder && match.state.is_pre && match.state.status !== 'closed') {
      // The match adds one to each id it lists, so parents are counted without a walk up the tree.
      match.sports_groups_ids.forEach((id) => counts.set(id, (counts.get(id) ?? 0) + 1));
    }
  }
  return new Map(
    [...groups].flatMap(([id, group]) => {
      const prematch = counts.get(id);
      // The new count goes into a copy, since the group itself belongs to the world and the full
      // tree still shows it.
      return prematch ? [[id, { ...group, count: { prematch } }]] : [];
    }),
  );
}
