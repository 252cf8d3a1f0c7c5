/*
 * Holds the fixed list of leagues from which the rest of the catalogue takes its groups, match
 * extras and numbers of markets. Each seed gives only what is particular to its league; leaguesOf
 * adds the sport, the region and the defaults, and the results are spread into one flat array when
 * the module loads. Names come from hand-written lists or from the generators in names.ts, which
 * are pure functions of a start and a count, so the list is the same on every load. Its order
 * matters: tree.ts derives the ids of regions and the order of groups from it.
 */
import { Rules } from '../games/create-game';
import { Language, clubs, cyberPlayers, esportTeams, players, teams } from './names';

/**
 * Within a discipline, regions are told apart by label alone: regionId in tree.ts looks the label
 * up among those of the sport's leagues. Two regions with the same label there would end up as one
 * group.
 */
export interface Region {
  /** Also the name of its flag. */
  readonly label: string;
  readonly name: string;
  /**
   * Ends up under names.en of the region's group, while name becomes the group's main name.
   */
  readonly en: string;
  /** Its clocks are so many hours ahead of UTC. */
  readonly hours: number;
}

/**
 * satisfies checks each entry against Region but keeps the exact keys, so a misspelt
 * regions.brasil fails to compile; an annotation of Record<string, Region> would accept any key.
 * The hours are plain constants, with no summer time: Spain stays at 1 all year.
 */
const regions = {
  brazil: { label: 'brazil', name: 'Brasil', en: 'Brazil', hours: -3 },
  argentina: { label: 'argentina', name: 'Argentina', en: 'Argentina', hours: -3 },
  portugal: { label: 'portugal', name: 'Portugal', en: 'Portugal', hours: 0 },
  spain: { label: 'spain', name: 'Espanha', en: 'Spain', hours: 1 },
  england: { label: 'england', name: 'Inglaterra', en: 'England', hours: 0 },
  italy: { label: 'italy', name: 'Itália', en: 'Italy', hours: 1 },
  germany: { label: 'germany', name: 'Alemanha', en: 'Germany', hours: 1 },
  france: { label: 'france', name: 'França', en: 'France', hours: 1 },
  japan: { label: 'japan', name: 'Japão', en: 'Japan', hours: 9 },
  australia: { label: 'australia', name: 'Austrália', en: 'Australia', hours: 10 },
  northAmerica: { label: 'north-america', name: 'América do Norte', en: 'North America', hours: -5 },
  international: { label: 'international', name: 'Internacional', en: 'International', hours: -1 },
} as const satisfies Record<string, Region>;

/** The side of a match: a club, a player, or the two players of a double. */
export type Participant = readonly string[];

export interface League {
  /**
   * Shares one space of ids with disciplines and regions, because sportsGroups puts all three into
   * the same list. The ids here run from 504 to 1013 and so stay below the lowest region id, 2101.
   * A new league needs an id that none of the three uses.
   */
  readonly id: number;
  /**
   * Has to be the id of an entry in sports: the region's group takes it as its parent, and kindsOf
   * returns no markets for an id that it doesn't know.
   */
  readonly sportId: number;
  readonly region: Region;
  /**
   * More than a caption: extrasOf tests whether it starts with "Taça" and only then may add the
   * result of a first leg. "Taça Litoral" qualifies, "Supertaça das Ilhas" and "Cyber Taça dos
   * Campeões" don't. As the chance is asked for only after that test, renaming a league can also
   * shift the random values that follow.
   */
  readonly name: string;
  readonly en: string;
  /**
   * Made from en unless the seed brings its own: "Valley Cup U20" gives "valley-cup-u20", whereas
   * "College League" is set to "ncaa". Changing en therefore changes the label too where none is
   * given.
   */
  readonly label: string;
  /**
   * Each entry is one side, not one person. Names are compared as exact text: isGreatMatch looks
   * for "Estrela do Cerrado", which stands in league 507 only, so renaming it here alone would
   * leave no great match.
   */
  readonly participants: readonly Participant[];
  /** Matches of one round. */
  readonly round: number;
  /**
   * Steers the extras of a match: football from "bg" gets the bet builder, e-sport from "bc" has
   * abios_enabled set, and outside e-sport the provider also names the stream, with "m" turned
   * into "br".
   */
  readonly provider: 'm' | 'bc' | 'bg';
  /** From 1, the best known; decides on the number of markets and on television. */
  readonly tier: number;
  /** Where they differ from the sport's. */
  readonly rules?: Rules;
}

/**
 * The three fields with defaults are first omitted and then added again as optional; without the
 * omission the intersection would still require them. Sport and region are left out because
 * leaguesOf supplies them for a whole block, and participants may be bare names here. The optional
 * rules pass through unchanged.
 */
type LeagueSeed = Omit<League, 'sportId' | 'region' | 'participants' | 'label' | 'round' | 'tier'> &
  Partial<Pick<League, 'label' | 'round' | 'tier'>> & { readonly participants: readonly (string | Participant)[] };

/**
 * Wraps a bare name, so "Costa Verde" becomes ["Costa Verde"], and leaves a pair as it is. The
 * wrapping matters because a string can be spread as well: isGreatMatch would otherwise get single
 * letters instead of a name, without an error.
 */
const alone = (names: readonly (string | Participant)[]): Participant[] =>
  names.map((name) => (typeof name === 'string' ? [name] : name));

function leaguesOf(sportId: number, region: Region, seeds: readonly LeagueSeed[]): League[] {
  return seeds.map((seed) => {
    // Wrapped first, so that the default round counts sides and not people: the 32 players of the
    // doubles tour are 16 sides, which gives 8 matches.
    const participants = alone(seed.participants);
    // The order of the properties is the rule. Defaults stand before the seed, so any value that
    // the seed has wins, even the round of 0 in league 914; sides, sport and region stand after
    // it, so the wrapped sides replace the raw ones. League 905 names 4 clubs and generates 14: 18
    // sides, a round of 9, tier 2 and the label "mountain-cup".
    return {
      label: seed.en.toLowerCase().replaceAll(' ', '-'),
      round: Math.floor(participants.length / 2),
      tier: 2,
      ...seed,
      participants,
      sportId,
      region,
    };
  });
}

/**
 * Takes neighbours together: players(24, 32) starts with "T. Queirós" and "M. Rossano", who form
 * the first side. Names at odd places yield nothing, as they are already in the pair before.
 * flatMap removes one level of arrays, hence the double brackets. The number of names has to be
 * even, since the cast promises a partner for each.
 */
const pairs = (names: readonly string[]): Participant[] =>
  names.flatMap((name, index) => (index % 2 === 0 ? [[name, names[index + 1] as string]] : []));

/**
 * Asks for exactly as many clubs as there are cyber players, so both lists run out together and
 * each player appears once in a league. cyber('portuguese', 90) starts with "União São Virgílio
 * (leo)". A longer cyberPlayers enlarges both leagues that use it.
 */
const cyber = (language: Language, from: number): string[] =>
  clubs(language, from, cyberPlayers.length).map((club, index) => `${club} (${cyberPlayers[index]})`);

/** Disciplines keep the order of the sports, regions and leagues the one here. */
export const leagues: readonly League[] = [
  ...leaguesOf(1, regions.brazil, [
    {
      id: 507,
      name: 'Liga do Planalto',
      en: 'Highland League',
      provider: 'bc',
      tier: 1,
      participants: [
        'Estrela do Cerrado',
        'Marinheiros',
        'Vila Ipê',
        'Atlético Jacarandá',
        'União Pitanga',
        'Porto Areia',
        'Real Buriti',
        'Náutico Araçá',
        'Guará do Vale',
        'Sport Itamirim',
        'Ferroviários da Serra',
        'Aurora do Norte',
        'Cometa do Oeste',
        'Tucanos EC',
        'Vila Jatobá',
        'Sete Colinas',
        'Barão do Mel',
        'Operários da Baía',
        'Lagoinha FC',
        'Serra Dourada',
      ],
    },
    {
      id: 504,
      name: 'Taça Litoral',
      en: 'Coast Cup',
      provider: 'bg',
      tier: 1,
      participants: [
        'Costa Verde',
        'Juventude Sabiá',
        'Porto das Dunas',
        'Mirante EC',
        'Praia Grande FC',
        'Recanto das Águas',
        'Farol da Barra',
        'Vila dos Remos',
        'Lagoa Azul',
        'Mangueiral',
        'Pescadores',
        'Enseada EC',
        'Ilha do Vento',
        'Coqueiral',
        'Restinga FC',
        'Maré Mansa',
      ],
    },
    {
      id: 905,
      name: 'Copa da Serra',
      en: 'Mountain Cup',
      provider: 'bc',
      participants: ['Pedra Azul', 'Vale do Mel', 'Rio das Antas', 'Alto Verde', ...clubs('portuguese', 0, 14)],
    },
    {
      id: 906,
      name: 'Série Ouro Feminina',
      en: 'Golden Series Women',
      provider: 'bg',
      tier: 3,
      participants: clubs('portuguese', 14, 16, ' (F)'),
    },
    {
      id: 907,
      name: 'Copa dos Vales Sub-20',
      en: 'Valley Cup U20',
      provider: 'm',
      tier: 3,
      participants: clubs('portuguese', 30, 28, ' (Sub-20)'),
    },
  ]),
  ...leaguesOf(1, regions.argentina, [
    {
      id: 908,
      name: 'Copa do Pampa',
      en: 'Pampas Cup',
      provider: 'bc',
      tier: 1,
      participants: ['Ferro del Sur', 'Río Manso', 'Deportivo Ombú', 'Atlético Las Lomas', ...clubs('spanish', 0, 14)],
    },
    {
      id: 909,
      name: 'Primeira do Prata',
      en: 'Silver River First Division',
      provider: 'bg',
      participants: clubs('spanish', 14, 20),
    },
  ]),
  ...leaguesOf(1, regions.portugal, [
    {
      id: 912,
      name: 'Liga das Marés',
      en: 'League of Tides',
      provider: 'bc',
      tier: 1,
      participants: clubs('portuguese', 58, 18),
    },
    {
      id: 914,
      name: 'Supertaça das Ilhas',
      en: 'Islands Super Cup',
      provider: 'bc',
      round: 0,
      participants: clubs('portuguese', 20, 8),
    },
    {
      id: 913,
      name: 'Taça do Atlântico',
      en: 'Atlantic Cup',
      provider: 'm',
      participants: clubs('portuguese', 76, 16),
    },
  ]),
  ...leaguesOf(1, regions.spain, [
    {
      id: 916,
      name: 'Liga da Meseta',
      en: 'Plateau League',
      provider: 'bc',
      tier: 1,
      participants: clubs('spanish', 34, 20),
    },
  ]),
  ...leaguesOf(1, regions.england, [
    {
      id: 919,
      name: 'Liga dos Condados',
      en: 'League of Counties',
      provider: 'bc',
      tier: 1,
      participants: clubs('english', 0, 20),
    },
    {
      id: 920,
      name: 'Divisão do Norte',
      en: 'Northern Division',
      provider: 'bg',
      participants: clubs('english', 20, 24),
    },
  ]),
  ...leaguesOf(1, regions.italy, [
    {
      id: 923,
      name: 'Série Tirrena',
      en: 'Tyrrhenian Series',
      provider: 'bc',
      tier: 1,
      participants: clubs('italian', 0, 18),
    },
  ]),
  ...leaguesOf(1, regions.germany, [
    { id: 926, name: 'Liga da Floresta', en: 'Forest League', provider: 'bg', participants: clubs('german', 0, 18) },
  ]),
  ...leaguesOf(1, regions.france, [
    { id: 929, name: 'Liga do Hexágono', en: 'Hexagon League', provider: 'bc', participants: clubs('french', 0, 18) },
  ]),
  ...leaguesOf(1, regions.japan, [
    {
      id: 932,
      name: 'Liga das Cerejeiras',
      en: 'Cherry Tree League',
      provider: 'bc',
      participants: clubs('japanese', 0, 20),
    },
  ]),
  ...leaguesOf(1, regions.international, [
    {
      id: 935,
      name: 'Amistosos de clubes (dois tempos de 40 minutos)',
      en: 'Club Friendlies',
      provider: 'm',
      tier: 3,
      participants: [...clubs('italian', 20, 8), ...clubs('french', 20, 8)],
    },
  ]),
  ...leaguesOf(4, regions.international, [
    {
      id: 941,
      name: 'Circuito das Capitais',
      en: 'Capitals Tour',
      provider: 'bc',
      tier: 1,
      participants: players(0, 24),
    },
    {
      id: 942,
      name: 'Circuito das Capitais (duplas)',
      en: 'Capitals Tour Doubles',
      provider: 'bc',
      participants: pairs(players(24, 32)),
    },
    { id: 943, name: 'Aberto do Cabo Branco', en: 'White Cape Open', provider: 'bg', participants: players(56, 24) },
  ]),
  ...leaguesOf(3, regions.brazil, [
    {
      id: 951,
      name: 'Liga Baía de Basquete',
      en: 'Bay Basketball League',
      provider: 'bg',
      tier: 1,
      participants: ['Tucanos da Serra', 'Baía Basquete', ...teams('portuguese', 5, 14, 'Basquete')],
    },
  ]),
  ...leaguesOf(3, regions.northAmerica, [
    {
      id: 952,
      name: 'Liga Continental',
      en: 'Continental League',
      provider: 'bc',
      tier: 1,
      participants: clubs('american', 0, 24),
    },
    {
      id: 953,
      name: 'Liga Universitária',
      en: 'College League',
      label: 'ncaa',
      provider: 'bc',
      participants: clubs('american', 24, 16),
      rules: {
        type: 'timed',
        periods: 2,
        minutes: 20,
        pauseSeconds: 900,
        countsDown: true,
        points: [1, 2, 2, 2, 3],
        mean: { home: 74, away: 71 },
        attacks: { count: 72, deviation: 13 },
        weight: 0.11,
        overtimeMinutes: 5,
        sportKind: 3,
      },
    },
  ]),
  ...leaguesOf(3, regions.spain, [
    {
      id: 954,
      name: 'Liga Ibérica de Basquete',
      en: 'Iberian Basketball League',
      provider: 'bg',
      participants: teams('spanish', 0, 14, 'Basket'),
    },
  ]),
  ...leaguesOf(5, regions.brazil, [
    {
      id: 961,
      name: 'Liga da Rede Alta',
      en: 'High Net League',
      provider: 'bc',
      tier: 1,
      participants: teams('portuguese', 1, 16, 'Vôlei'),
    },
    {
      id: 962,
      name: 'Liga da Rede Alta Feminina',
      en: 'High Net League Women',
      provider: 'bc',
      participants: teams('portuguese', 8, 16, 'Vôlei (F)'),
    },
  ]),
  ...leaguesOf(5, regions.italy, [
    {
      id: 963,
      name: 'Série Tirrena de Vôlei',
      en: 'Tyrrhenian Volleyball Series',
      provider: 'bg',
      participants: teams('italian', 0, 12, 'Volley'),
    },
  ]),
  ...leaguesOf(6, regions.international, [
    { id: 966, name: 'Copa Mesa Rápida', en: 'Fast Table Cup', provider: 'm', participants: players(80, 24) },
    { id: 967, name: 'Liga Noturna', en: 'Night League', provider: 'm', tier: 3, participants: players(104, 24) },
  ]),
  ...leaguesOf(2, regions.northAmerica, [
    {
      id: 971,
      name: 'Liga do Gelo Norte',
      en: 'Northern Ice League',
      provider: 'bc',
      tier: 1,
      participants: clubs('american', 40, 20),
    },
  ]),
  ...leaguesOf(2, regions.germany, [
    { id: 972, name: 'Liga Alpina', en: 'Alpine League', provider: 'bg', participants: clubs('german', 18, 16) },
  ]),
  ...leaguesOf(8, regions.northAmerica, [
    {
      id: 975,
      name: 'Liga dos Diamantes',
      en: 'Diamond League',
      provider: 'bc',
      tier: 1,
      participants: clubs('american', 60, 20),
    },
  ]),
  ...leaguesOf(8, regions.japan, [
    { id: 976, name: 'Liga do Leste', en: 'Eastern League', provider: 'bg', participants: clubs('japanese', 20, 16) },
  ]),
  ...leaguesOf(7, regions.germany, [
    { id: 979, name: 'Liga Hanseática', en: 'Hanseatic League', provider: 'bc', participants: clubs('german', 24, 16) },
  ]),
  ...leaguesOf(7, regions.france, [
    {
      id: 980,
      name: 'Copa da Mão de Ouro',
      en: 'Golden Hand Cup',
      provider: 'bg',
      tier: 3,
      participants: clubs('french', 28, 16),
    },
  ]),
  ...leaguesOf(9, regions.northAmerica, [
    {
      id: 983,
      name: 'Conferência dos Lagos',
      en: 'Lakes Conference',
      provider: 'bc',
      tier: 1,
      participants: clubs('american', 80, 16),
    },
  ]),
  ...leaguesOf(10, regions.international, [
    { id: 986, name: 'Aberto do Índico', en: 'Indian Ocean Open', provider: 'bc', participants: players(128, 24) },
  ]),
  ...leaguesOf(11, regions.australia, [
    { id: 989, name: 'Liga do Sul', en: 'Southern League', provider: 'bc', participants: clubs('english', 44, 16) },
  ]),
  ...leaguesOf(12, regions.england, [
    {
      id: 992,
      name: 'Torneio dos Condados',
      en: 'Counties Tournament',
      provider: 'bc',
      round: 0,
      participants: clubs('english', 60, 8),
    },
  ]),
  ...leaguesOf(61, regions.brazil, [
    { id: 1001, name: 'Circuito Torres', en: 'Towers Circuit', provider: 'bc', tier: 1, participants: esportTeams },
  ]),
  ...leaguesOf(61, regions.international, [
    {
      id: 1002,
      name: 'Liga das Nove Torres',
      en: 'Nine Towers League',
      label: 'prime-league',
      provider: 'm',
      participants: esportTeams,
    },
  ]),
  ...leaguesOf(62, regions.international, [
    {
      id: 1005,
      name: 'Cyber Copa Relâmpago',
      en: 'Cyber Lightning Cup',
      label: 'fifa-fa-cup',
      provider: 'm',
      participants: cyber('portuguese', 90),
    },
    {
      id: 1006,
      name: 'Cyber Taça dos Campeões',
      en: 'Cyber Champions Cup',
      label: 'fifa-champions-league',
      provider: 'm',
      participants: cyber('spanish', 70),
    },
  ]),
  ...leaguesOf(63, regions.brazil, [
    {
      id: 1009,
      name: 'Copa Linha de Frente',
      en: 'Front Line Cup',
      provider: 'bc',
      tier: 1,
      participants: esportTeams,
    },
  ]),
  ...leaguesOf(63, regions.international, [
    {
      id: 1010,
      name: 'Liga Ponto Cego',
      en: 'Blind Spot League',
      label: 'esl-pro-league',
      provider: 'm',
      participants: esportTeams,
    },
  ]),
  ...leaguesOf(64, regions.international, [
    { id: 1013, name: 'Copa Arena 5', en: 'Arena 5 Cup', provider: 'bc', participants: esportTeams },
  ]),
];
