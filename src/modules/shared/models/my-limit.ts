import { MyLimitPeriod } from '../enums/my-limit-period.enum';
import { MyLimitType } from '../enums/my-limit-type.enum';
import { BaseModel } from './base-model';

/** A responsible-gaming limit of the user. Amounts, or minutes for the time of a session. */
export class MyLimit extends BaseModel<Partial<MyLimit>> {
  declare type: MyLimitType;
  /** The time of a session has none. */
  declare period: MyLimitPeriod | null;
  declare value: number;
  declare limit: number | string | null;
  declare used?: number | string | null;
  declare resetDate?: string | null;
  /** A change that doesn't hold yet. */
  declare futureLimit?: number | string | null;
  declare futurePeriod?: MyLimitPeriod | null;
  declare futureValidFrom?: string | null;
  /** Type and period, joined by "_". */
  declare name?: string;
  declare currency?: string;
}
