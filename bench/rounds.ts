/** How often the pages are measured. For a quick look: `npm run bench -- 1`. */
export function roundsOr(usual: number): number {
  return Number(process.argv[3] ?? usual);
}
