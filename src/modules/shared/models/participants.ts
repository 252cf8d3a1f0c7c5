export class Participants {
  constructor(
    readonly home: string,
    /** Empty when the match has one side only. */
    readonly away: string,
  ) {}
}
