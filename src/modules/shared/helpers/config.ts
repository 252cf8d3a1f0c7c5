import { environment } from '@environments';

/** The base address and the path pieces of the first-generation API, joined by plain concatenation. */
export const Config = {
  BASE_URL: environment.gatewaysUrl.sportsBookApi,
  BASE_API_URL: '_api/v1/',
  BASE_API_V2_URL: '_api/v2/',
  BASE_API_OFFER_URL: 'offer/',
  BASE_API_BETSLIP_URL: 'betslip/',
  BASE_API_SYSTEM_URL: 'system/',
  BASE_API_RESULTS_CENTER_URL: 'results-center/',
  BASE_API_JACKPOT_URL: 'jackpot/',
} as const;
