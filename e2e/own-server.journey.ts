/*
 * Places one bet through a web server that is started with the visitor's origin, and checks that
 * the stake has arrived. The page talks to that server's address, whereas the matches are set up
 * and the paid stakes are read through the sandbox.
 */
import { paidStakes, PANEL, pick } from './betslip';
import type { Match } from './match-list';
import { leaveDialogs, openSignIn, signInByPassword, userButton } from './sign-in-dialog';
import { visitor } from './visitor';
import { startWebServer } from './web-server';

it("a bet is placed through a web server of one's own, with the settings that the command writes", async () => {
  const { page, sandbox, origin } = await visitor();
  await sandbox.post('world', { live: 3, markets: 9 });
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  const address = await startWebServer(origin);

  await page.goto(`${address}/br/ao vivo/`);
  await openSignIn(page);
  await signInByPassword(page, 'marina');
  await userButton(page, 'Marina').waitFor();
  await leaveDialogs(page);
  await pick(page, match);
  await PANEL.open(page, '5');
  await PANEL.button(page).click();
  await PANEL.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([5]);
});
