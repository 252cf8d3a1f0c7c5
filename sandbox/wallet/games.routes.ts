/*
 * Answers where the browser loads a game from and with which settings. The number in the path is
 * looked up among the virtual games first, which need a session and get a ready frame address. Any
 * other number is looked up in a small table of functions, whose result is sent as the config;
 * those games also open without a session, then without a player's token.
 */
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { paymentProviderOrigin } from '../../editions/payment-provider-origin';
import { virtualGameCards, virtualSports } from '../content/files/games';
import { originOf } from '../http/origin';
import { known, refuse } from '../http/refusals';
import type { Service } from '../services';

interface GameRequest {
  Params: { readonly game: string };
  Querystring: { readonly lang?: string; readonly as_json?: string };
}

/** Where the games of outside providers begin, for whoever is signed in. */
export const gamesRoutes: Service = async (app, { operator }) => {
  app.get<GameRequest>(`/${walletApiAddresses.gameUrl}:game/`, async (request) => {
    const { lang, as_json: asJson } = request.query;
    // As refuse doesn't return, lang is a certain text from here on.
    if (!lang || asJson !== '1') {
      refuse({ error_message: 'Language or form of the answer is missing.' });
    }
    const origin = originOf(request);
    const session = operator.sessions.of(request);
    const virtualGame = [...virtualSports, ...virtualGameCards].find(
      ({ walletId }) => String(walletId) === request.params.game,
    );
    if (virtualGame) {
      const { details, providerToken: token } =
        session ?? refuse({ status: 'not_logged', error_message: 'Entre para jogar.' }, 403);
      const provider = paymentProviderOrigin(origin);
      const query = new URLSearchParams({ lang, game: virtualGame.name, player: details.first_name ?? '', token });
      // The address already has a query, which is why the second screen's variant can simply
      // append "&top=1".
      const address = `${provider}/op/providers/virtual-game.html?${query}`;
      // Card games have something for the second screen of a terminal.
      const hasTop = virtualGameCards.some(({ walletId }) => walletId === virtualGame.walletId);
      return { iframe_src: address, ...(hasTop && { iframe_src_top: `${address}&top=1` }), origin: provider };
    }
    // These pages lie on the sandbox's own origin, unlike those of the other games. A visitor
    // without a session gets null as token.
    const betOnAction = (): object => ({
      token: session?.providerToken ?? null,
      base_url: `${origin}/op/providers/`,
      language: lang,
      script_url: `${origin}/op/providers/bet-on-action.js`,
    });
    // Functions, not finished objects, so that only the requested game's config is built.
    const games: Readonly<Record<string, () => object>> = {
      // Bets on single players. Their provider is another company: its pages have a host of their own.
      '230000': () => {
        const provider = paymentProviderOrigin(origin);
        const query = new URLSearchParams({
          lang,
          ...(session && { token: session.providerToken, player: session.details.first_name }),
        });
        return { game_url: `${provider}/op/providers/player-bets.html?${query}`, origin: provider };
      },
      // For money, and free
      '260000': betOnAction,
      '260001': betOnAction,
    };
    // A number outside the table gives undefined, which has to pass through known before the call.
    return { operator: 'korvanocom', config: known(games[request.params.game])() };
  });
};
