/** Old addresses of sports pages have the ids before the names: "1/45/futebol/brasil" is now "futebol/brasil/--/1/45". */
export function namesFirst(segments: readonly string[]): string[] {
  const half = Math.floor(segments.length / 2);
  return [...segments.slice(half), '--', ...segments.slice(0, half)];
}
