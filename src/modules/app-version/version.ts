export interface SplitVersion {
  readonly major: number;
  readonly minor: number;
  readonly patch: number;
}

/** Whether version `a` is the newer one: 1.10.0 is newer than 1.9.9, and 2.1.0 than 2.1. */
export function isGreater(a: string, b: string): boolean {
  return a.localeCompare(b, undefined, { numeric: true }) > 0;
}

/** A piece that is missing or no number becomes NaN, which no comparison finds equal, less or greater. */
export function splitVersion(version: string): SplitVersion {
  const [major = NaN, minor = NaN, patch = NaN] = version.split('.').map((piece) => Number(piece || NaN));
  return { major, minor, patch };
}
