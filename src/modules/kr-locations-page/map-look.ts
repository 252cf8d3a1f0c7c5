/** The outline of the country: latitude and longitude of its corners. */
const corners: readonly (readonly [number, number])[] = [
  [53.92, 14.22],
  [54.18, 15.57],
  [54.59, 16.86],
  [54.83, 18.32],
  [54.6, 18.8],
  [54.35, 18.85],
  [54.45, 19.64],
  [54.32, 20.6],
  [54.36, 22.79],
  [53.95, 23.52],
  [53.15, 23.88],
  [52.69, 23.94],
  [52.28, 23.18],
  [51.65, 23.55],
  [50.86, 24.14],
  [50.4, 23.98],
  [49.8, 22.95],
  [49.0, 22.87],
  [49.42, 21.9],
  [49.41, 20.9],
  [49.18, 20.09],
  [49.6, 19.3],
  [49.5, 18.85],
  [49.92, 18.4],
  [50.3, 17.7],
  [50.12, 16.75],
  [50.65, 16.2],
  [50.87, 14.83],
  [51.27, 15.03],
  [51.8, 14.6],
  [52.35, 14.55],
  [52.85, 14.13],
  [53.28, 14.4],
];

/**
 * Each pair becomes the object that a polygon's path takes: [53.92, 14.22] turns into { lat:
 * 53.92, lng: 14.22 }. The line follows the order of the corners, so a new corner belongs between
 * its neighbours; at the end of the list it would pull the line across the country. The first
 * corner isn't repeated at the end, because a Google Maps polygon closes its path itself.
 */
export const borderPath = corners.map(([lat, lng]) => ({ lat, lng }));

/** The border is drawn with these strokes, each over the one before. */
export const borderStrokes: readonly google.maps.PolygonOptions[] = [
  { strokeColor: '#000', strokeOpacity: 0.5, strokeWeight: 5, fillColor: '#000', fillOpacity: 0 },
  { strokeColor: '#000', strokeOpacity: 0.2, strokeWeight: 5 },
  { strokeColor: '#000', strokeOpacity: 0.2, strokeWeight: 10 },
  { strokeColor: '#ffc602', strokeOpacity: 0.75, strokeWeight: 4 },
];

/**
 * Without a featureType the rule holds for every kind of feature. Later rules override earlier
 * ones, so the general ones stand first in the list: 'road' paints the geometry of roads
 * '#ffffff', and 'road.highway' after it turns that of highways into '#dadada'. Put the other way
 * round, the highways would be white too.
 */
const paint = (featureType: string | undefined, elementType: string, color: string): google.maps.MapTypeStyle => ({
  featureType,
  elementType,
  stylers: [{ color }],
});

/** A light grey map: the shops and the border are what counts. */
export const mapStyle: google.maps.MapTypeStyle[] = [
  paint(undefined, 'geometry', '#f5f5f5'),
  { elementType: 'labels.icon', stylers: [{ visibility: 'off' }] },
  paint(undefined, 'labels.text.fill', '#616161'),
  paint(undefined, 'labels.text.stroke', '#f5f5f5'),
  paint('administrative.land_parcel', 'labels.text.fill', '#bdbdbd'),
  paint('poi', 'geometry', '#eeeeee'),
  paint('poi', 'labels.text.fill', '#757575'),
  paint('poi.park', 'geometry', '#e5e5e5'),
  paint('poi.park', 'labels.text.fill', '#9e9e9e'),
  paint('road', 'geometry', '#ffffff'),
  paint('road.arterial', 'labels.text.fill', '#757575'),
  paint('road.highway', 'geometry', '#dadada'),
  paint('road.highway', 'labels.text.fill', '#616161'),
  paint('road.local', 'labels.text.fill', '#9e9e9e'),
  paint('transit.line', 'geometry', '#e5e5e5'),
  paint('transit.station', 'geometry', '#eeeeee'),
  paint('water', 'geometry', '#c9c9c9'),
  paint('water', 'labels.text.fill', '#9e9e9e'),
];
