/*
 * Takes the user's answer about their personal data in one or two requests. Only the text "true"
 * settles it at once. Any other answer marks the session, and a second request must confirm it.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import { Session } from './sessions';

const { agreements, confimation } = userApiAddresses.generalDataProtectionRegulation;

/** Whether the operator may write to the user: settled by a yes, or by a no that was confirmed. */
export const consentRoutes: Service = async (app, { operator }) => {
  // Held weakly, so a mark does not keep its session in memory.
  const unconfirmed = new WeakSet<Session>();

  app.post<{ Body: { gdpr_personal_data_processing?: string } | undefined }>(`/${agreements}`, async (request) => {
    const session = operator.sessions.require(request);
    const isAccepted = request.body?.gdpr_personal_data_processing === 'true';
    if (isAccepted) {
      unconfirmed.delete(session);
      session.learn({ gdpr_agreements: true });
    } else {
      unconfirmed.add(session);
    }
    return { gdpr_personal_data_processing: isAccepted };
  });

  app.post(`/${confimation}`, async (request) => {
    const session = operator.sessions.require(request);
    // `delete` removes the mark and tells whether there was one, so the same refusal cannot be
    // confirmed twice.
    if (!unconfirmed.delete(session)) {
      refuse({ detail: 'There is no refusal to confirm.' });
    }
    session.learn({ gdpr_agreements: true });
    return {};
  });
};
