import { slug } from './helper';

/** Accents and case don't count. `Intl.Collator` would do it, but its first use takes a slow phone 50 ms. */
export function compareNames(a: string, b: string): number {
  const [nameA, nameB] = [slug(a), slug(b)];
  return nameA < nameB ? -1 : Number(nameA > nameB);
}
