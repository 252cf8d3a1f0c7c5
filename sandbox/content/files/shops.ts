/**
 * Lists the betting shops by city, each with its own position besides that of the city. Positions
 * are decimal degrees, latitude before longitude, as in 52.2361, 21.0118. Both are plain numbers,
 * so the type checker doesn't notice a swap. The street is HTML and not bare text: one entry marks
 * its opening hours in bold.
 */
const shop = (street: string, lat: number, lng: number) => ({ street, lat, lng });

/** The operator's betting shops by city. The app knows the provinces of most cities itself. */
export const shops = (): unknown => [
  {
    city: 'Warszawa',
    lat: 52.2297,
    lng: 21.0122,
    streets: [
      shop('ul. Jasna 4', 52.2361, 21.0118),
      shop('ul. Lipowa 18 <b>(24 horas)</b>', 52.241, 21.0258),
      shop('al. Ogrodowa 120', 52.2012, 20.9706),
    ],
  },
  {
    city: 'Kraków',
    lat: 50.0647,
    lng: 19.945,
    streets: [shop('ul. Mostowa 7', 50.0497, 19.9466), shop('ul. Klonowa 31', 50.0782, 19.9201)],
  },
  { city: 'Gdańsk', lat: 54.352, lng: 18.6466, streets: [shop('ul. Portowa 2', 54.3611, 18.6602)] },
  { city: 'Bydgoszcz', lat: 53.1235, lng: 18.0084, streets: [shop('ul. Rzeczna 15', 53.1219, 18.0003)] },
  { city: 'Szczecin', lat: 53.4285, lng: 14.5528, streets: [shop('ul. Morska 9', 53.4312, 14.5554)] },
  {
    city: 'Wrocław',
    lat: 51.1079,
    lng: 17.0385,
    streets: [shop('ul. Wyspowa 3', 51.1142, 17.0466), shop('ul. Parkowa 44', 51.0954, 17.0211)],
  },
  {
    city: 'Zakopane',
    province: 'małopolskie',
    lat: 49.2992,
    lng: 19.9496,
    streets: [shop('ul. Górska 1', 49.2951, 19.9512)],
  },
];
