import { cutDecimals } from '@modules/shared/helpers/cut-decimals';

/** Thousands are grouped by a sign, with three digits behind each; what follows them are decimals. */
const GROUPED = /^([1-9]\d*([.,])\d{3}(?:\2\d{3})*)([.,]\d*)?$/;

/**
 * The amount that somebody means who writes as people here do, and as the page does beside the field: "12.000,00 BRL". In
 * the operator's form: "12000.00". Where its sign can't group thousands, all that follows are decimals.
 */
export function readLimit(text: string, canBeGrouped = true): string {
  const amount = text.replace(/[^\d.,-]/g, '');
  const [, whole, , decimals = ''] = (canBeGrouped && GROUPED.exec(amount)) || [];
  return cutDecimals(whole ? whole.replace(/[.,]/g, '') + decimals : amount);
}
