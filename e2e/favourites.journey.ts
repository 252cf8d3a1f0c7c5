/*
 * Follows favourites from the heart that marks them to the list that gathers them, once for each
 * entry of `OFFERS`. The first test marks a match and then a league, and checks the number in the
 * link on the home page after each step. The second moves the sandbox's clock past the start of a
 * marked match. What differs between the editions, such as the match page's element and the form
 * of an id, comes from `offer`.
 */
import { FOOTBALL, type Match, row, waitUntilFollowed } from './match-list';
import { OFFERS } from './offers';
import { visitor } from './visitor';

it.each(OFFERS)('gathers what was marked with a heart, and counts what is open (edition $edition)', async (offer) => {
  const { page, sandbox } = await visitor(undefined, offer);
  await sandbox.post('world', { live: 0 });
  const match = await sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
  await page.goto('/br/favoritos/');
  await page.getByRole('button', { name: 'Ligas' }).click();
  await page.getByText('Marque uma liga com o coração para vê-la aqui').waitFor();
  await page.getByRole('button', { name: 'Eventos' }).click();
  await page.getByText('Marque um jogo com o coração para vê-lo aqui').waitFor();

  await page.goto('/br/ao vivo/');
  await row(page, match).getByRole('link').first().click();
  // The list has hearts, too.
  await page.locator(offer.matchPage).waitFor();
  const heart = page.getByRole('button', { name: 'favoritos' });
  await heart.click();
  // `and` asks for the same button in its pressed state, so the test leaves the page only after
  // the mark has been taken over.
  await heart.and(page.locator('[aria-pressed="true"]')).waitFor();
  await page.goto('/br/');
  await page.getByRole('link', { name: 'Favoritos (1)' }).click();
  // The home page has a row of the match, too.
  await page.getByRole('button', { name: 'Ligas' }).waitFor();
  await row(page, match).getByRole('link').first().click();
  await page.locator(offer.matchPage).waitFor();
  await page.goBack();
  await row(page, match).locator('.odds').first().waitFor();
  await page.getByRole('button', { name: 'Ligas' }).click();
  // Marking a match does not mark its league, so this tab is still empty.
  await page.getByText('Marque uma liga com o coração para vê-la aqui').waitFor();

  await page.goto('/br/ao vivo/');
  // The colon tells these hearts from the one on the match page. Pressing one adds a league: the
  // count rises to 2, and the match turns up under `Ligas` as well.
  await page.getByRole('button', { name: /^favoritos: / }).click();
  await page.goto('/br/');
  await page.getByRole('link', { name: 'Favoritos (2)' }).click();
  await page.getByRole('button', { name: 'Ligas' }).click();
  await row(page, match).first().waitFor();
  // A second press takes the league away again, while the match stays under `Eventos`.
  await page
    .getByRole('button', { name: /^favoritos: / })
    .first()
    .click();
  await page.getByText('Marque uma liga com o coração para vê-la aqui').waitFor();

  await page.getByRole('button', { name: 'Eventos' }).click();
  await row(page, match).first().waitFor();
  await sandbox.patch(`matches/${match.match_id}`, { status: 'closed' });
  await page.getByText('Não há eventos disponíveis').waitFor();
  // The exact name leaves no room for a number. The closed match is still marked but no longer
  // counted.
  await page.locator('.breadcrumb').getByRole('link', { name: 'favoritos', exact: true }).waitFor();
  await page.goto('/br/');
  await page.getByRole('link', { name: 'favoritos', exact: true }).waitFor();
});

it.each(OFFERS)('keeps a match that begins (edition $edition)', async (offer) => {
  const { page, sandbox } = await visitor(undefined, offer);
  const coming = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_pre);
  // Sorted by date, the match that begins next comes first, which keeps the jump in time below as
  // short as possible.
  const [match] = coming.sort((a, b) => Date.parse(a.date) - Date.parse(b.date)) as [Match];
  await page.goto(`/br/match-quick/${offer.idOf(match.match_id)}`);
  const heart = page.getByRole('button', { name: 'favoritos' });
  await heart.click();
  await heart.and(page.locator('[aria-pressed="true"]')).waitFor();
  await page.goto('/br/favoritos/');
  await row(page, match).locator('.odds').first().waitFor();
  await waitUntilFollowed(sandbox, match);
  // Moving the clock by zero seconds just reads it. If the match begins 600 seconds from `now`,
  // the next call moves the clock by 690, to 90 seconds after the start.
  const { now } = await sandbox.post<{ now: number }>('time', { seconds: 0 });
  await sandbox.post('time', { seconds: (Date.parse(match.date) - now) / 1000 + 90 });
  await row(page, match).locator('.indicator-live').waitFor();
});
