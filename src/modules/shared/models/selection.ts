import { Market } from './market';
import { Rate } from './rate';

/** A selection of the first-generation offer, and the form in which the betslip keeps those of both generations. */
export class Selection {
  declare id: number | string;
  declare isSuspended: boolean;
  declare name: string;
  declare order: number;
  declare rate: Rate;
  declare market?: Market;
  declare marketName?: string;
  declare updated?: boolean;
  declare result?: string;
  declare status?: string;

  constructor(fields: Selection) {
    Object.assign(this, fields);
  }
}
