/** The side of a match that a score value belongs to. */
export enum EParticipant {
  Home = 0,
  Away = 1,
}
