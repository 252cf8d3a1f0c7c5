/*
 * Puts all routes about users together behind two common checks. Each group of routes is a plugin
 * of its own and gets the same operator, so what one group changes, such as a session or an
 * account, the others see at once.
 */
import { refuseForgedRequest } from '../http/csrf-token';
import { requireUserManagerHeaders } from '../http/user-manager-headers';
import type { Service } from '../services';
import { affiliateRoutes } from './affiliate.routes';
import { consentRoutes } from './consent.routes';
import { documentsRoutes } from './documents.routes';
import { imagePromotionsRoutes } from './image-promotions.routes';
import { inboxRoutes } from './inbox.routes';
import { loyaltyCardRoutes } from './loyalty-card.routes';
import { notificationsRoutes } from './notifications.routes';
import { passwordRoutes } from './password.routes';
import { paymentCodesRoutes } from './payment-codes.routes';
import { paymenticonRoutes } from './paymenticon.routes';
import { pointsRoutes } from './points.routes';
import { profileRoutes } from './profile.routes';
import { promoCodesRoutes } from './promo-codes.routes';
import { sessionRoutes } from './session.routes';
import { signInStepsRoutes } from './sign-in-steps.routes';
import { termsRoutes } from './terms.routes';
import { timeBlocksRoutes } from './time-blocks.routes';
import { webauthnRoutes } from './webauthn.routes';

/** The accounts: who is signed in, and what the operator knows of that user. */
export const userService: Service = async (app, { operator }) => {
  // Hooks run in the order in which they are added, so a forged request is refused before its
  // other headers are looked at. Both must come before the routes are registered, because a
  // Fastify plugin inherits the hooks that exist at that moment.
  app.addHook('preHandler', refuseForgedRequest);
  app.addHook('preHandler', requireUserManagerHeaders);
  for (const routes of [
    affiliateRoutes,
    consentRoutes,
    documentsRoutes,
    imagePromotionsRoutes,
    inboxRoutes,
    loyaltyCardRoutes,
    notificationsRoutes,
    passwordRoutes,
    paymentCodesRoutes,
    paymenticonRoutes,
    pointsRoutes,
    profileRoutes,
    promoCodesRoutes,
    sessionRoutes,
    signInStepsRoutes,
    termsRoutes,
    timeBlocksRoutes,
    webauthnRoutes,
  ]) {
    // Waits until one group is loaded before the next begins, so an error while loading surfaces
    // here. A new group of routes has to join the list above to be reachable and to get the
    // checks.
    await app.register(routes, { operator });
  }
};
