import { phoneBrowser } from '@editions/phone-browser';

window.appConfig = phoneBrowser('http://localhost');
const { UserQueries } = await import('@modules/shared/user/user-queries');
const { AuthorizationService } = await import('@modules/user-manager/services/authorization.service');

/** As in the app: who reads the user asks the service that signs them in. */
export default [{ provide: UserQueries, useExisting: AuthorizationService }];
