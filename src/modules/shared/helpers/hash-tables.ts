/**
 * The characters of a bet's identifier and, at the same positions, those that stand for them on printed tickets; in
 * capitals, as codes are typed. Printer and scanner share this pair, so tickets in use must be read with the one they
 * were printed with.
 */
export const HashTables = {
  plain: '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ',
  printed: 'OXBYGF4K1DNRI30UWZ2E9PJAMC87L6VH5SQT',
} as const;
