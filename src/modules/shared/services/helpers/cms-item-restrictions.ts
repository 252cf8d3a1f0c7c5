/** Who may see an item of the content files. Any field may be absent. */
export interface RestrictedCmsItem {
  readonly countryRestrictionType?: string | null;
  readonly countryRestrictionConfig?: readonly string[] | null;
  readonly userRestrictionType?: string | null;
  readonly userRestrictionConfig?: UserRestrictionConfig | null;
}

interface UserRestrictionConfig {
  readonly roles?: readonly string[] | null;
  /** Codes of bonuses that the user has used. */
  readonly bonuses?: readonly string[] | null;
  /** "d-" and a number of deposits, such as "d-3". */
  readonly deposit?: readonly string[] | null;
  /** "s-active" and "s-inactive". */
  readonly sessionActive?: readonly string[] | null;
}

/** What the restrictions test of the user. */
export interface CmsItemReader {
  readonly country?: string | null;
  readonly country_ip?: string | null;
  /** Whether the account's country counts, not that of the connection. */
  readonly country_over_country_ip?: boolean;
  readonly roles?: readonly string[] | null;
  readonly used_bonuses?: readonly string[] | null;
  readonly total_deposit_number?: number | string | null;
}

type Reader = CmsItemReader | null | undefined;

export function admitsCountry(item: RestrictedCmsItem, reader: Reader): boolean {
  const { countryRestrictionType, countryRestrictionConfig } = item;
  if (!countryRestrictionType || !countryRestrictionConfig) {
    return true;
  }
  const country = (reader?.country_over_country_ip ? reader.country : reader?.country_ip) ?? '';
  const isListed = countryRestrictionConfig.some((code) => code.toLowerCase() === country.toLowerCase());
  return admits(countryRestrictionType, { allowed: 'Allowance mode', refused: 'Restriction mode' }, isListed);
}

export function admitsUser(item: RestrictedCmsItem, reader: Reader, isSignedIn: boolean): boolean {
  const { userRestrictionType, userRestrictionConfig } = item;
  if (!userRestrictionType || !userRestrictionConfig) {
    return true;
  }
  return admits(
    userRestrictionType,
    { allowed: 'User allowance mode', refused: 'User restriction mode' },
    isMeant(userRestrictionConfig, reader, isSignedIn),
  );
}

function admits(type: string, modes: { allowed: string; refused: string }, isMeant: boolean): boolean {
  return type === modes.allowed ? isMeant : type === modes.refused ? !isMeant : true;
}

function isMeant(config: UserRestrictionConfig, reader: Reader, isSignedIn: boolean): boolean {
  const sessions = config.sessionActive ?? [];
  const hasSession = sessions.length === 0 || sessions.includes(isSignedIn ? 's-active' : 's-inactive');
  const criteria = [
    { wanted: config.roles, own: reader?.roles },
    { wanted: config.bonuses, own: reader?.used_bonuses },
    { wanted: config.deposit, own: [`d-${Number(reader?.total_deposit_number) || 0}`] },
  ].filter(({ wanted }) => wanted?.length);
  if (criteria.length === 0) {
    return hasSession;
  }
  const meetsCriteria =
    isSignedIn && criteria.every(({ wanted, own }) => own?.some((value) => wanted?.includes(value)));
  return meetsCriteria || (sessions.length > 0 && hasSession);
}
