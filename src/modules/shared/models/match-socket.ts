/** A match record that is kept up to date by the offer socket. */
export { MatchApi2 as MatchSocket } from './match-api2';
