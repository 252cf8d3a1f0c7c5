import { copyFields } from '../helpers/copy-fields';

/** The odds of a first-generation selection in all three formats. */
export class Rate {
  declare decimal: number;
  declare fractional: string;
  declare american: string;
  /** Set while the last change has raised the odds. */
  declare isIncreased?: boolean;
  /** Set while the last change has lowered the odds. */
  declare isDecreased?: boolean;

  constructor(fields?: Partial<Rate>) {
    copyFields(fields, this);
  }
}
