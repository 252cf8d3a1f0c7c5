import { cutDecimals } from '@modules/shared/helpers/cut-decimals';

/** A limit while somebody writes it. */
export interface WrittenLimit {
  /** In the operator's form: "12000.00". */
  readonly amount: string;
  /** How its point was written. Behind one that stood there before are only decimals. */
  readonly sign?: string;
  /** The sign that groups thousands. */
  readonly thousands?: string;
  /** What it was before a digit that has made thousands of its decimals, and before each digit behind that. */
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
  if (SIGN.test(key)) {
    // Before the point it can only group thousands.
    return behind ? { amount: before + behind, sign: limit.sign, thousands: key } : takeKey(limit, text, key);
  }
  const changed = takeKey(limit, text, key);
  if (changed.amount === limit.amount) {
    return limit;
  }
  // Decimals stand behind a comma here. A point groups thousands, and so does a comma that has done it before.
  const isGrouped = changed.thousands === ',' && limit.thousands !== ',';
  // A digit that has taken the place of another one came after the same amount.
  const former = text.length > limit.amount.length ? limit : limit.before;
  return isGrouped || limit.before ? { ...changed, before: former } : changed;
}

/** Three digits behind a sign are thousands, unless another sign has grouped those before, or none where it had to. */
function takeKey(limit: WrittenLimit, text: string, key = ''): WrittenLimit {
  const amount = text.replace(/[^\d.,-]/g, '');
  const sign = SIGN.test(key) && !/[.,]./.test(amount) ? key : limit.sign;
  const thousands = amount.length > 1 ? limit.thousands : undefined;
  const [, whole = '', group = ''] = GROUP.exec(amount) ?? [];
  return group && sign && (whole.length <= 3 || sign === thousands)
    ? { amount: whole + group, sign, thousands: sign }
    : { amount: cutDecimals(amount), sign, thousands };
}
