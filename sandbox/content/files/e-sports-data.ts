import { sports } from '../../world/catalogue/sports';
import type { ContentDocument } from './index';

const esports = sports.filter(({ isEsport }) => isEsport);

/** The disciplines that count as e-sport, and the next match of each in place of a tournament. */
export const eSportsData: ContentDocument = (_origin, { world }) => ({
  tournaments: esports.flatMap(({ id }) => {
    const coming = [...world.matches.values()].filter(
      ({ match }) => match.state.is_pre && match.sports_groups_ids[0] === id,
    );
    const [next] = coming.sort((a, b) => a.match.date.localeCompare(b.match.date));
    return next ? [{ eventId: next.match.match_id }] : [];
  }),
  esports: esports.map(({ id }) => ({ sportId: id })),
});
