import { Market } from './market';
import { Rate } from './rate';

/** A selection of the first-generation offer, and the form in which the betslip keeps those of both generations. */
export class Selection {
  constructor(
    public id: number | string,
    public isSuspended: boolean,
    public name: string,
    public order: number,
    public rate: Rate,
    public market?: Market,
    public marketName?: string,
    public updated?: boolean,
    public result?: string,
    public status?: string,
  ) {}
}
