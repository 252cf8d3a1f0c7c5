/*
 * Takes one bet through its whole life in a given tab, against an operator started for this walk
 * alone, and collects the texts seen on the way and the bookings made. The operator's side sets
 * the odds and the visitor reads what the page makes of them, so each change of odds has to be
 * read before the next step.
 */
import { startSandbox } from '@sandbox/start-sandbox';
import { openSession } from '../browser-options';
import { Controls } from '../controls';
import type { Match } from '../match-list';
import type { Tab } from './tab';
import { Visitor } from './visitor';

const PLACED_BET = '[betslip-my-bets-item]';
const TICKET = '.coupon-share';

/** From the live list by odds that move to a quick bet, its ticket, a cash-out and back. Gives what was read and paid. */
export async function walk(tab: Tab): Promise<readonly unknown[]> {
  const operator = await startSandbox({ port: 0, app: process.env['BUILT_APP'] });
  try {
    const sandbox = new Controls(operator.address);
    await sandbox.post('world', { live: 3, markets: 9 });
    const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
    const setOdds = (decimal: number): Promise<unknown> =>
      sandbox.patch(`selections/${match.markets[0]!.selections[0]!.selection_id}`, { decimal });
    // The odds are fixed before the page opens. 25.00 at odds of 2.5 and 34.00 at 3.4 both come
    // from a stake of 10.
    await setOdds(2.5);
    // The session has to be opened on the operator's own origin, and a plain script there does so
    // without starting the app. The function is put into the expression as text, so it can use
    // nothing from around it.
    await tab.open(`${operator.address}/app-config.js`);
    await tab.ask(`(${openSession})({ login: 'marina' })`);
    await tab.open(`${operator.address}/br/ao%20vivo/`);

    const visitor = new Visitor(tab);
    await visitor.press(`match-row:has([href*="${match.match_id}"]) .odds`);
    const found: unknown[] = [await visitor.read('.fast-bet', '25.00')];
    await setOdds(3.4);
    found.push(await visitor.read('.fast-bet', '34.00'));
    await visitor.press('.fast-bet button', 'fazer');
    found.push(await visitor.read('.fast-bet', 'aposta foi feita'));
    await visitor.press('.main-nav button', 'apostas');
    // The list of bets writes the amount with a comma, the quick bet with a point.
    found.push(await visitor.read(PLACED_BET, '34,00'));
    await visitor.press(`${PLACED_BET} .cashout-available button`);
    found.push(await visitor.read(TICKET, '9.50'));
    // The ticket and then the panel are closed before the header is read.
    await visitor.press(`${TICKET} button`);
    await visitor.press('betslip-panel .btn-close');
    found.push(await visitor.read('.header', 'brl'));

    const bookings = await sandbox.get<readonly object[]>('accounts/marina/bookings');
    // The time differs from run to run, and without it the results of different engines can be
    // compared.
    return [...found, ...bookings.map((booking) => ({ ...booking, time: undefined }))];
  } finally {
    await operator.stop();
  }
}
