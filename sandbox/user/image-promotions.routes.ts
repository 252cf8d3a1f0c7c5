/*
 * Answers two GET routes about pictures whose parts can be pressed: one sorts a promotion's parts
 * into clicked and available ones for whoever asks, the other records a press. Both work on the
 * map `pressed`, which is kept in memory by login, so presses outlast a session but not a restart.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { known, refuse } from '../http/refusals';
import type { Service } from '../services';

/** Promotion → the parts of its picture that can be pressed. */
const promotions: Readonly<Record<string, readonly string[]>> = {
  'rodada-do-planalto': ['[data-part="coupon"]', '[data-part="trophy"]'],
};
/**
 * A press names a selector but no promotion, so a selector shared by two promotions would count as
 * pressed in both.
 */
const parts = Object.values(promotions).flat();

/** Pictures in the text of a promotion: whoever presses one takes part. */
export const imagePromotionsRoutes: Service = async (app, { operator }) => {
  const { userPromotion, clickElements } = userApiAddresses.imagePromotion;
  /** Login → what that user has pressed. */
  const pressed = new Map<string, readonly string[]>();

  app.get<{ Querystring: { promotion?: string } }>(`/${userPromotion}`, async (request) => {
    const selectors = known(promotions[request.query.promotion ?? '']);
    const session = operator.sessions.of(request);
    // Without a session nothing counts as clicked: every part is listed as available, yet none as
    // clickable.
    const clicked = (session && pressed.get(session.details.login)) ?? [];
    return {
      used_elements: [],
      clicked_elements: selectors.filter((selector) => clicked.includes(selector)),
      available_elements: selectors.filter((selector) => !clicked.includes(selector)),
      clickable_elements: session ? selectors : [],
    };
  });

  app.get<{ Querystring: { css?: string } }>(`/${clickElements}`, async (request) => {
    const { login } = operator.sessions.require(request).details;
    const { css = '' } = request.query;
    if (!parts.includes(css)) {
      refuse({ detail: 'No promotion has this part.' });
    }
    const former = pressed.get(login) ?? [];
    pressed.set(login, [...former, css]);
    // `former` was read before the map changed, so a first press gives true and a repeated one
    // false.
    return { created: !former.includes(css) };
  });
};
