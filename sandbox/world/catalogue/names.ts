/** How the clubs of a language are called: invented places, and what stands around them. */
interface ClubNames {
  /**
   * Both the length and the order count: clubs and teams find a place by its index modulo the
   * length, so inserting one renames clubs in many leagues of the language.
   */
  readonly places: readonly string[];
  /** "*" is the place. */
  readonly forms: readonly string[];
}

const clubNames = {
  portuguese: {
    places: [
      'Jatobá',
      'Santa Aurélia',
      'Riacho Doce',
      'Barra Nova',
      'Campo Sereno',
      'Pedra Lisa',
      'Maracajá',
      'Sucupira',
      'Morro Alto',
      'Vale Verde',
      'São Virgílio',
      'Aroeira',
      'Monte Sereno',
      'Cajuí',
      'Lagoa Funda',
      'Mandacaru',
      'Serra Azul',
      'Tamburi',
      'Boa Ventura',
      'Ponte Velha',
    ],
    forms: ['Atlético *', '* FC', 'União *', '* EC', 'Sport *', 'Juventude *'],
  },
  spanish: {
    places: [
      'Los Ceibos',
      'Quebracho',
      'Arroyo Hondo',
      'Valle Claro',
      'Puerto Gris',
      'Cerro Pardo',
      'Laguna Brava',
      'Tres Álamos',
      'Villa Serena',
      'Monte Sur',
      'La Ribera',
      'Peñalta',
      'Río Dorado',
      'San Eliseo',
    ],
    forms: ['Deportivo *', 'Atlético *', 'Unión *', '* FC', 'Sportivo *'],
  },
  english: {
    places: [
      'Ashcombe',
      'Brackenford',
      'Coldwater',
      'Dunmere',
      'Elmsgate',
      'Fernbridge',
      'Greywick',
      'Harrowdale',
      'Kestrel Bay',
      'Larkhill',
      'Northmoor',
      'Oakhaven',
      'Ravensby',
      'Thornsea',
    ],
    forms: ['* United', '* Town', '* Rovers', '* City', '* Athletic'],
  },
  italian: {
    places: [
      'Valdoro',
      'Castelbruno',
      'Pietralta',
      'Rocca Serena',
      'Montelume',
      'Acqualba',
      'Torrescura',
      'Borgoverde',
      'Colle Antico',
      'Pontevento',
      'San Velio',
      'Marinella',
    ],
    forms: ['Virtus *', '* Calcio', 'Pro *', 'AC *'],
  },
  german: {
    places: [
      'Grünfels',
      'Falkenried',
      'Hohenlinde',
      'Moorbach',
      'Rotwald',
      'Seebrück',
      'Tannhof',
      'Weidenstein',
      'Eichenmark',
      'Silberau',
      'Wolkental',
      'Erlengrund',
    ],
    forms: ['SV *', 'FC *', 'TuS *', '* 09'],
  },
  french: {
    places: [
      'Rochebrune',
      'Clairbois',
      'Montfleur',
      'Sainte-Oriane',
      'Beauvent',
      'Grisval',
      'Chantelune',
      'Boisrond',
      'Hautepierre',
      'Saint-Aubrac',
      'Lac-Noir',
      'Vertcolline',
    ],
    forms: ['AS *', 'Stade *', 'FC *', '* SC'],
  },
  japanese: {
    places: [
      'Aokawa',
      'Shiromine',
      'Kazehama',
      'Tsukinoe',
      'Midorizaki',
      'Akanuma',
      'Yukimori',
      'Namihara',
      'Sorazaki',
      'Hanamura',
      'Minatogawa',
      'Kirishino',
    ],
    forms: ['* FC', 'SC *', '* Cranes'],
  },
  american: {
    places: [
      'Redwood Bay',
      'Silver Mesa',
      'Port Haven',
      'Blue Prairie',
      'Iron Lake',
      'Copper Hills',
      'Fort Willow',
      'Maple Harbor',
      'Desert Springs',
      'Canyon Ridge',
      'Riverbend',
      'Stonefield',
    ],
    forms: ['* Otters', '* Herons', '* Bison', '* Comets', '* Owls', '* Badgers', '* Miners'],
  },
} as const satisfies Record<string, ClubNames>;

/**
 * Follows the keys of clubNames, so a new language needs only an entry there.
 */
export type Language = keyof typeof clubNames;

/** Every league of a language takes its clubs from another place in the same long list, so that few repeat. */
export function clubs(language: Language, from: number, count: number, ending = ''): string[] {
  // The cast widens the literal tuples, which differ from language to language, to plain arrays of
  // strings.
  const { places, forms } = clubNames[language] as ClubNames;
  return Array.from({ length: count }, (_, index) => {
    const place = (from + index) % places.length;
    // Each full pass through the places moves every place on by one form. In Portuguese, with 20
    // places and 6 forms, index 0 is "Atlético Jatobá" and index 20 is "Jatobá FC". Names come
    // back after places times forms: 120 in Portuguese, but 84 in American, so a league that
    // starts at 80 with 16 clubs shares its last 12 with one that starts at 0.
    const form = (place + Math.floor((from + index) / places.length)) % forms.length;
    // The ending is appended as it is and has to bring its own space, as " (F)" does.
    return (forms[form] as string).replace('*', places[place] as string) + ending;
  });
}

/** Sports with names of their own: "Jatobá Vôlei", "Valdoro Volley". At most as many as the language has places. */
export function teams(language: Language, from: number, count: number, sport: string): string[] {
  const { places } = clubNames[language];
  // There is no form to vary here, so a count above the number of places would repeat names within
  // a league. Starting late is fine, as the index wraps: from 8 in Portuguese, the thirteenth team
  // is place 20 % 20 = 0, "Jatobá".
  return Array.from({ length: count }, (_, index) => `${places[(from + index) % places.length]} ${sport}`);
}

const surnames = [
  'Tavares',
  'Moretti',
  'Valadares',
  'Holmgren',
  'Iwasaki',
  'Quiroga',
  'Bellerose',
  'Kowalik',
  'Arantes',
  'Lindqvist',
  'Okonjo',
  'Petrović',
  'Sandoval',
  'Wintergreen',
  'Bragança',
  'Duarte',
  'Fontaine',
  'Grünwald',
  'Hashimoto',
  'Ibáñez',
  'Jankowski',
  'Laranjeira',
  'Nakagawa',
  'Oliveti',
  'Queirós',
  'Rossano',
  'Sørlund',
  'Teixeira',
  'Ueland',
  'Vasconcelos',
  'Yamashiro',
  'Zanetti',
];

/**
 * The letters are all different, which players relies on to keep people with the same surname
 * apart.
 */
const initials = 'BLRKTMJDSPACEFGHINOV';

/** "B. Tavares", "L. Moretti" … */
export function players(from: number, count: number): string[] {
  // The leagues take ranges that follow on from each other, 0 to 151 so far, so no player is in
  // two of them.
  return Array.from({ length: count }, (_, index) => {
    const place = from + index;
    const round = Math.floor(place / surnames.length);
    // Each pass through the 32 surnames adds 7 to the initial. Place 32 has round 1 and (32 + 7) %
    // 20 = 19, hence "V. Tavares" after "B. Tavares" at place 0. With the shift a full name
    // returns after 640 places; without it, after 160.
    return `${initials[(place + 7 * round) % initials.length]}. ${surnames[place % surnames.length]}`;
  });
}

/**
 * Five leagues across three disciplines share this list, so a change here reaches all of them.
 */
export const esportTeams: readonly string[] = [
  'Capivara Gaming',
  'Nove Nós',
  'Lobos do Sul',
  'Time Ipê',
  'Onça Preta',
  'Farol Norte',
  'Tatu Bola',
  'Maré Alta',
  'Pixel Pitanga',
  'Cobra Coral',
  'Sétimo Andar',
  'Garoa',
  'Vento Leste',
  'Quilowatt',
  'Arara Azul',
  'Meia-Noite',
];

/** Players of cyber football, who stand in brackets behind the club that they play. */
export const cyberPlayers: readonly string[] = [
  'leo',
  'duda',
  'kaju',
  'm4rés',
  'tico',
  'nina',
  'raf4',
  'zeca',
  'bia',
  'otto',
  'lipe',
  'sol',
  'gugu',
  'mel',
  'dan',
  'iara',
];
