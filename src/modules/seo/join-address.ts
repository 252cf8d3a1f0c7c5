/** With exactly one "/" between the two. */
export function joinAddress(base: string, path: string): string {
  return `${base.replace(/\/$/, '')}/${path.replace(/^\//, '')}`;
}
