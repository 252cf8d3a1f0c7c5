/*
 * Tries points against a polygon with a hole and a pair of islands, with the areas in either order
 * and the mainland's ring both open and closed.
 */
import { isInsideArea, Position } from './is-inside-area';

const square = (x: number, y: number, size: number): Position[] => [
  [x, y],
  [x + size, y],
  [x + size, y + size],
  [x, y + size],
];
/**
 * Covers 4 to 6 both ways, so the point (5, 5) lies in it and still counts as inside.
 */
const hole = square(4, 4, 2);
const open = square(0, 0, 10);
/**
 * Repeating the first corner adds an edge of no length, which a ray can't cross, so the result
 * must not change.
 */
const closed = [...open, open[0]!];
const mainland = { features: [{ geometry: { type: 'Polygon', coordinates: [open, hole] } }] } as const;
const mainlandClosed = { features: [{ geometry: { type: 'Polygon', coordinates: [closed, hole] } }] } as const;
/**
 * The second island reaches from -30 to -25, so (-28, -26) is found only if every polygon of the
 * geometry is tried.
 */
const islands = {
  features: [{ geometry: { type: 'MultiPolygon', coordinates: [[square(20, 0, 2)], [square(-30, -30, 5)]] } }],
} as const;

it.each<[string, Position, boolean]>([
  ['on the mainland', [1, 9], true],
  ['in its hole', [5, 5], true],
  ['on the second island', [-28, -26], true],
  ['between mainland and island', [15, 1], false],
  ['where longitude and latitude are exchanged', [1, 21], false],
])('a point %s', (_, point, isInside) => {
  expect(isInsideArea(point, [mainland, islands])).toBe(isInside);
  expect(isInsideArea(point, [islands, mainlandClosed])).toBe(isInside);
});
