import { MatchApi2 } from '@modules/shared/models/match-api2';
import { AbiosIdSpace } from './abios-id-space.enum';

/** What the e-sports widgets of a match need to know. */
export interface AbiosgamingConfig {
  readonly isLive: boolean;
  /** The match's id without its prefix. */
  readonly resourceId: string;
  readonly idSpace: AbiosIdSpace | undefined;
  readonly clientName: string;
  readonly isMobileApp: boolean;
}

/** Nothing for a match without such widgets, or without the name by which their provider knows the operator. */
export function createAbiosgamingConfig(
  { id, abiosEnabled, state }: MatchApi2,
  clientName: string | undefined,
  isMobileApp: boolean,
): AbiosgamingConfig | undefined {
  if (!abiosEnabled || !clientName) {
    return undefined;
  }
  const [prefix = '', resourceId = ''] = id.split(':');
  const idSpace = Object.entries(AbiosIdSpace).find(([name]) => name === prefix)?.[1];
  return { isLive: state.isLive, resourceId, idSpace, clientName, isMobileApp };
}
