import { MyLimitPeriod } from '../enums/my-limit-period.enum';
import { MyLimitType } from '../enums/my-limit-type.enum';
import { BaseModel } from './base-model';

/** A responsible-gaming limit of the user. Amounts, or minutes for the time of a session. */
export class MyLimit extends BaseModel<Partial<MyLimit>> {
  declare type: MyLimitType;
  declare period: MyLimitPeriod;
  declare value: number;
  declare limit: number;
  /** Type and period, joined by "_". */
  declare name?: string;
  declare currency?: string;
}
