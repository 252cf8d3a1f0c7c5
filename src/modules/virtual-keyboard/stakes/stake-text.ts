import { cutDecimals } from '@modules/shared/helpers/cut-decimals';

/**
 * The text of a stake after a digit or a point was added to what stands there. `typed` is empty where the key replaces the
 * field's `value`.
 */
export function addStakeKey(typed: string, value: string, key: string): string {
  const text = key === '.' && typed.includes('.') ? typed : typed + key;
  if (text === '.' || (key === '0' && value === '')) {
    return '0.';
  }
  if (value === '0' && key !== '.') {
    return `0.${key}`;
  }
  return cutDecimals(text);
}
