import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';

/** Leagues' ids with their disciplines; a league whose discipline can't be found has none. */
export type DisciplinesByLeague = Readonly<Partial<Record<number, SportsGroupWithCountApi2>>>;
