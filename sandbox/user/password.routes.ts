/*
 * Replaces the password of the session's account after checking the old password, the length and
 * the repetition, in that order. The checks rely on `refuse` ending the request, since nothing
 * else keeps the new password from being stored.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse } from '../http/refusals';
import type { Service } from '../services';

const shortestPassword = 8;

interface PasswordForm {
  readonly new_password?: string;
  readonly new_password_repeat?: string;
  readonly old_password?: string;
}

export const passwordRoutes: Service = async (app, { operator }) => {
  /** Who has been asked for a new password needn't know the old one. */
  app.post<{ Body: PasswordForm | undefined }>(`/${userApiAddresses.changePassword}`, async (request) => {
    const session = operator.sessions.require(request);
    // A form without the repetition passes that check, because it defaults to the new password;
    // one without a new password fails on the length.
    const { new_password: password = '', new_password_repeat: repeated = password, old_password } = request.body ?? {};
    if (!session.info['restore_password'] && old_password !== session.account.password) {
      refuse('A senha atual está incorreta.', 406);
    }
    if (password.length < shortestPassword) {
      refuse(`A nova senha precisa de pelo menos ${shortestPassword} caracteres.`, 406);
    }
    if (repeated !== password) {
      refuse('As senhas não são iguais.', 406);
    }
    session.account.change({ password });
    // Ends the exemption from giving the old password, which would otherwise hold for later
    // changes too.
    session.learn({ restore_password: false });
    return {};
  });
};
