import { MyBetRate } from '@modules/shared/models/my-bet';

/** The odds of several selections together. */
export type TotalOdds = Readonly<MyBetRate>;
