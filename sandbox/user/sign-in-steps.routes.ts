import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuseFields } from '../http/refusals';
import type { Service } from '../services';
import { goOn } from './sign-in';

/** Whatever is sent to a user, by e-mail or SMS, is this. */
export const sentCode = '246810';

/** What follows a right password that wasn't enough. */
export const signInStepsRoutes: Service = async (app, { operator }) => {
  const { waitingSignIns } = operator;

  app.post<{ Body: { email_token?: string } | undefined }>(
    `/${userApiAddresses.checkTwoFactorAuthentication}`,
    async (request, reply) => {
      const account = waitingSignIns.require(request);
      if (request.body?.email_token !== sentCode) {
        refuseFields({ email_token: ['Token inválido.', 'O token não confere. Veja a última mensagem que enviamos.'] });
      }
      return goOn(operator, request, reply, account, true);
    },
  );

  /** Makes the account active, and signs nobody in. */
  app.post<{ Body: { code?: string } | undefined }>(
    `/${userApiAddresses.accountActivationSms}`,
    async (request, reply) => {
      const account = waitingSignIns.require(request);
      if (request.body?.code !== sentCode) {
        refuseFields({ code: [request.body?.code ? 'O código está incorreto.' : 'Digite o código.'] });
      }
      account.isInactive = false;
      waitingSignIns.close(request, reply);
      return {};
    },
  );
};
