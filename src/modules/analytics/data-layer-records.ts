import { AccountDetails } from '@modules/user-manager/models/account-details';

/** The page that the user has opened. What its address doesn't tell is null. */
export interface DataLayerPageRecord {
  readonly page_view: string | null;
  readonly sportID: string | null;
  readonly regionID: string | null;
  readonly leagueID: string | null;
  readonly matchID: string | null;
  readonly multipleLeagues: readonly number[] | null;
}

export const emptyPageRecord: DataLayerPageRecord = {
  page_view: null,
  sportID: null,
  regionID: null,
  leagueID: null,
  matchID: null,
  multipleLeagues: null,
};

/** What the ids of an address stand for. A live match stands right below its sport. */
export function pageFields(
  subPage: string | undefined,
  ids: readonly string[],
  leaguesIds: readonly number[],
): Partial<DataLayerPageRecord> {
  if (leaguesIds.length > 0) {
    return { multipleLeagues: leaguesIds };
  }
  if (subPage === 'live') {
    const [sportID = null, matchID = null] = ids;
    return { sportID, matchID };
  }
  const [sportID = null, regionID = null, leagueID = null, matchID = null] = ids;
  return { sportID, regionID, leagueID, matchID };
}

/** Who uses the app. Nothing is known of somebody who is signed out. */
export interface DataLayerUserRecord {
  readonly email: string | null;
  readonly telephone: string | null;
  readonly first_name: string | null;
  readonly last_name: string | null;
  readonly address_1: string | null;
  readonly address_2: string | null;
  readonly city: string | null;
  readonly postal_code: string | null;
  readonly userAuthentication: boolean | null;
}

export function createUserRecord(details: AccountDetails | null): DataLayerUserRecord {
  const known: AccountDetails = details && 'login' in details ? details : {};
  return {
    email: known.email ?? null,
    telephone: known.telephone ?? null,
    first_name: known.first_name ?? null,
    last_name: known.last_name ?? null,
    address_1: known.address_1 ?? null,
    address_2: known.address_2 ?? null,
    city: known.city ?? null,
    postal_code: known.postal_code ?? null,
    userAuthentication: details && 'login' in details,
  };
}
