import { cutDecimals } from '@modules/shared/helpers/cut-decimals';

/** A limit while somebody writes it. */
export interface WrittenLimit {
  /** In the operator's form: "12000.00". */
  readonly amount: string;
  /** How its point was written. Behind one that stood there before are only decimals. */
  readonly sign?: string;
  /** The sign that groups thousands. */
  readonly thousands?: string;
  /** What it was before a digit that has made thousands of the decimals behind a comma. */
  readonly before?: WrittenLimit;
}

const SIGN = /^[.,]$/;
const GROUP = /^([1-9]\d*)[.,](\d{3})$/;

/**
 * The amount that somebody means who writes as people here do, and as the page does beside the field: "12.000,00 BRL", or
 * in the English way.
 */
export function readLimit(text: string): WrittenLimit {
  return [...text].reduce<WrittenLimit>((limit, key) => takeKey(limit, limit.amount + key, key), { amount: '' });
}

/** The same after a change of the amount, which has made this text of it and left the caret there. */
export function changeLimit(limit: WrittenLimit, text: string, caret: number): WrittenLimit {
  const [before, key, behind] = [text.slice(0, caret - 1), text.charAt(caret - 1), text.slice(caret)];
  const isLeft = (start: string) =>
    start.length + behind.length <= limit.amount.length &&
    limit.amount.startsWith(start) &&
    limit.amount.endsWith(behind);
  if (isLeft(before + key)) {
    // One digit too many has gone again from where the decimals stood.
    return limit.before && text === limit.before.amount.replace('.', '') && behind.length < 3
      ? limit.before
      : takeKey(limit, text);
  }
  if (!isLeft(before) || (SIGN.test(key) && /^\d+$/.test(behind))) {
    return readLimit(text);
  }
  // A sign before the point can only group thousands.
  return SIGN.test(key) && behind ? { ...limit, amount: before + behind, thousands: key } : takeKey(limit, text, key);
}

/** Three digits behind a sign are thousands, unless another sign has grouped those before, or none where it had to. */
function takeKey(limit: WrittenLimit, text: string, key = ''): WrittenLimit {
  const amount = text.replace(/[^\d.,-]/g, '');
  const sign = SIGN.test(key) && !/[.,]./.test(amount) ? key : limit.sign;
  const thousands = amount.length > 1 ? limit.thousands : undefined;
  const before = amount.length > 1 ? limit.before : undefined;
  const [, whole = '', group = ''] = GROUP.exec(amount) ?? [];
  return group && sign && (whole.length <= 3 || sign === thousands)
    ? { amount: whole + group, sign, thousands: sign, before: sign === ',' && sign !== thousands ? limit : undefined }
    : { amount: cutDecimals(amount), sign, thousands, before };
}
