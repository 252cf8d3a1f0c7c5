import { mapInSteps } from '@modules/shared/helpers/map-in-steps';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MarketJson } from '@modules/shared/models/offer-json';
import { map, OperatorFunction } from 'rxjs';

/** Markets, and what they and their selections are called. */
export type MarketsWithDesc = readonly [markets: readonly MarketApi2[], descriptions: readonly MarketWithNamesApi2[]];

/** Of so many markets a slow phone makes records in one frame. */
const MARKETS_IN_A_STEP = 100;

export function toMarketsWithDesc(): OperatorFunction<readonly MarketJson[] | null | undefined, MarketsWithDesc> {
  return (list$) =>
    list$.pipe(
      map((list) => list ?? []),
      mapInSteps(MARKETS_IN_A_STEP, (part) => [
        [MarketApi2.fromJsonArray(part), MarketWithNamesApi2.fromJsonArray(part)] as const,
      ]),
      map((parts) => [parts.flatMap(([markets]) => markets), parts.flatMap(([, descriptions]) => descriptions)]),
    );
}
