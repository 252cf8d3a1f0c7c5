import { OddsButtonsType } from '../../engine/odds-buttons-type.enum';

/** What a row of odds buttons shows. The same record must stay in force while nothing in it changes. */
export interface OddsButtonsSettings {
  /** Standard when it is missing. */
  readonly type?: OddsButtonsType;
  /** The match's first primary market in place of the chosen column's. */
  readonly selectFirstMarket?: boolean;
  readonly isOnlyRate?: boolean;
  readonly isSelectionNameInside?: boolean;
  /** The column's caption before each button. */
  readonly isPrimaryColumnConfigInside?: boolean;
  /** Leaves the "vs" between two odds out. */
  readonly hideVersusColumn?: boolean;
}
