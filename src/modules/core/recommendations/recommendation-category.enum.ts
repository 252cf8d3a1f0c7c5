export enum RecommendationCategory {
  league = 'league',
  event = 'event',
  stream = 'stream',
  main = 'main',
  tournament = 'tournament',
  prematch = 'prematch',
}
