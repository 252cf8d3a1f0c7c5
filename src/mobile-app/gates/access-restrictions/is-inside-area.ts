/** Longitude and latitude, as in GeoJSON. */
export type Position = readonly [number, number];
type Ring = readonly Position[];

/** What the gate reads of a GeoJSON FeatureCollection. */
export interface AreaCollection {
  readonly features: readonly { readonly geometry: AreaGeometry }[];
}

type AreaGeometry =
  | { readonly type: 'Polygon'; readonly coordinates: readonly Ring[] }
  | { readonly type: 'MultiPolygon'; readonly coordinates: readonly (readonly Ring[])[] };

/** Whether any of the areas holds the point. A hole in an area belongs to it. */
export function isInsideArea(point: Position, areas: readonly AreaCollection[]): boolean {
  return areas
    .flatMap(({ features }) => features)
    .flatMap(({ geometry }) => (geometry.type === 'MultiPolygon' ? geometry.coordinates : [geometry.coordinates]))
    .some(([outerRing = []]) => isInsideRing(point, outerRing));
}

/** A ray from the point crosses the ring an odd number of times. */
function isInsideRing([x, y]: Position, ring: Ring): boolean {
  const crossings = ring.filter(([xi, yi], index) => {
    const [xj, yj] = ring.at(index - 1) ?? [xi, yi];
    return yi > y !== yj > y && x < ((xj - xi) * (y - yi)) / (yj - yi) + xi;
  });
  return crossings.length % 2 === 1;
}
