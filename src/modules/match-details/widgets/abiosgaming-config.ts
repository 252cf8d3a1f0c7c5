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
