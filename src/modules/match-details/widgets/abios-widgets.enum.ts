/** The widgets of the e-sports data provider, as its addresses name them. */
export enum AbiosWidgets {
  eventInfo = 'event-info',
  preStats = 'pregame-stats',
  liveStats = 'live-stats',
  liveTimeline = 'live-timeline',
  stream = 'stream',
  streamNoTwitch = 'stream-no-twitch',
}
