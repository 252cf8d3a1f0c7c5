/** A page number, or null for a gap. */
export type PageEntry = number | null;

/** What stands in the page bar: the first and the last page, and those around the current one. */
export function pageEntries(totalPages: number, currentPage: number): PageEntry[] {
  if (totalPages <= 1) {
    return totalPages === 1 ? [1] : [];
  }
  const isFirst = currentPage === 1;
  const isLast = currentPage === totalPages;
  const entries: [isShown: boolean, entry: PageEntry][] = [
    [true, 1],
    [currentPage > 2, null],
    [isLast && totalPages > 3, currentPage - 2],
    [currentPage > 2, currentPage - 1],
    [!isFirst && !isLast, currentPage],
    [currentPage < totalPages - 1, currentPage + 1],
    [isFirst && totalPages > 3, currentPage + 2],
    [currentPage < totalPages - 1, null],
    [true, totalPages],
  ];
  return entries.filter(([isShown]) => isShown).map(([, entry]) => entry);
}
