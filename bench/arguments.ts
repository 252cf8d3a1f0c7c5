import { OFFERS, type Offer } from '../e2e/offers';

/** `npm run bench -- classic 1` measures that edition, once. */
const words = process.argv.slice(3);

/** How often the pages are measured. */
export function roundsOr(usual: number): number {
  return Number(words.find((word) => Number(word) > 0) ?? usual);
}

/** What the measured edition shows: the default one, unless the command names another. */
export function chosenOffer(): Offer {
  const edition = words.find((word) => !Number(word));
  const offer = OFFERS.find((other) => other.edition === edition);
  if (!offer) {
    throw new Error(`There is nothing to measure in the edition "${edition}".`);
  }
  return offer;
}
