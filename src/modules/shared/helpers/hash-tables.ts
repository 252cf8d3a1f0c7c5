/**
 * The characters of a bet's identifier and, at the same positions, those that stand for them on printed tickets.
 * Printer and scanner share this pair, so tickets in use must be read with the one they were printed with.
 */
export const HashTables = {
  plain: '0123456789abcdefghijklmnopqrstuvwxyz',
  printed: 'oxbygf4k1dnri30uwz2e9pjamc87l6vh5sqt',
} as const;
