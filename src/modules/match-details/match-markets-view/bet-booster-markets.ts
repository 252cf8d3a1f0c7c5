import { isNameOfOtherLine } from '@modules/matches-container/widgets/odds-buttons/is-name-of-other-line';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';

/** A market as the provider of boosted odds reads it. */
export interface BetBoosterMarket {
  readonly id: string;
  readonly line: MarketApi2['line'];
  readonly name: string;
  readonly marketTypeId: number;
  readonly bets: readonly BetBoosterBet[];
}

interface BetBoosterBet {
  readonly id: string;
  readonly name: string;
  readonly odds: number;
  /** Whether the betslip holds it. */
  readonly active: boolean;
}

/** Names that belong to a former line are left out. */
export function toBetBoosterMarket(
  { id, line, marketClassId, selections }: MarketApi2,
  description: MarketWithNamesApi2 | undefined,
  activeSelections: readonly string[],
): BetBoosterMarket {
  const names = description && !isNameOfOtherLine(description, line) ? description : undefined;
  return {
    id,
    line,
    name: names?.name ?? '',
    marketTypeId: marketClassId,
    bets: selections.map((selection) => ({
      id: selection.id,
      name: names?.selections.find((named) => named.id === selection.id)?.name ?? '',
      odds: selection.rate.decimal,
      active: activeSelections.includes(selection.id),
    })),
  };
}
