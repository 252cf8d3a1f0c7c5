/** The tabs of the home page. */
export enum HomeViewEnum {
  topLive = 'live',
  soonPre = 'soonPre',
  topPre = 'pre',
}
