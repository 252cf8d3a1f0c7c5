/** What the e-sports data provider calls the house that a match comes from; the names are the prefixes of match ids. */
export enum AbiosIdSpace {
  bc = 'betconstruct',
  bg = 'betgenius',
}
