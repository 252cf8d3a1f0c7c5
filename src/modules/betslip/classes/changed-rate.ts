import { Rate } from '@modules/shared/models/rate';

/** The new odds, marked when they are higher or lower than the user has seen. */
export function changedRate(former: Pick<Rate, 'decimal'>, { decimal, fractional, american }: Rate): Rate {
  return new Rate({
    decimal,
    fractional,
    american,
    isIncreased: decimal > former.decimal,
    isDecreased: decimal < former.decimal,
  });
}
