/*
 * Shows the signed-in user's details, wallet and profile, and stores changes to them. Contact data
 * lives in two places, `account.details` and `account.profile.personal`, which reading merges and
 * saving updates together. A new telephone number takes two requests: the first notes the number
 * under a random reference, and the saved form must then bring that reference along with the code.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import type { AccountDetails } from '@modules/user-manager/models/account-details';
import type { PersonalData, Profile } from '@modules/user-manager/models/profile';
import { randomUUID } from 'node:crypto';
import { refuseFields } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from './accounts';
import { sentCode } from './sign-in-steps.routes';

/**
 * Those fields of the profile form that are written to `account.details`; other names in a form
 * never get there.
 */
const personalFields = ['address_1', 'address_2', 'city', 'state', 'postal_code', 'telephone'] as const;
/**
 * A form has to state all of them each time: '1' is stored as 1, and anything else, absence
 * included, as 0.
 */
const consents = [
  'gdpr_personal_data_processing',
  'gdpr_email_contact',
  'gdpr_sms_contact',
  'gdpr_web_notifications',
  'gdpr_phone_contact',
] as const;

type ProfileForm = Readonly<Record<string, string | undefined>>;

/** Who the user is: names, address, contact. */
export const profileRoutes: Service = async (app, { operator }) => {
  const { payments, sessions } = operator;

  app.get(`/${userApiAddresses.detailsUrl}`, async (request): Promise<AccountDetails> => {
    const { account } = sessions.require(request);
    const { purse } = account;
    const { balance } = purse;
    // With nothing waiting the sum is 0, which is answered as null.
    const waiting = payments.waiting(account).reduce((sum, { amount }) => sum + amount, 0);
    return {
      gender: 'f',
      birth_date: '1991-04-23',
      country: 'Brasil',
      currency: balance.currency,
      verificated: !!account.info['verified'],
      ...account.details,
      payment: { transaction_value__sum: waiting || null, bank_account: account.bankAccount?.['account_number'] },
      wallet: {
        currency: balance.currency ?? '',
        balance: purse.holds('real'),
        totalBalance: purse.holds('real') + purse.holds('bonus'),
        savedWin: balance.saved_win,
        bonusBalanceRealPart: Number(balance.real_part ?? 0),
        bonusBalanceBonusPart: Number(balance.bonus_part ?? 0),
        bonusQueueSum: account.bonuses.waiting.map(({ bonus_amount }) => ({ value: Number(bonus_amount) })),
        withdrawableBalance: purse.holds('real'),
      },
    };
  });

  app.get(`/${userApiAddresses.profile}`, async (request): Promise<Profile> => {
    const { account } = sessions.require(request);
    const own = Object.fromEntries(personalFields.map((name) => [name, account.details[name] ?? '']));
    // What the profile holds wins over the details, so saving has to update both or the former
    // value would reappear here.
    return { ...account.profile, personal: { ...own, ...account.profile.personal } as PersonalData };
  });

  app.post<{ Body: ProfileForm | undefined }>(`/${userApiAddresses.profile}`, async (request) => {
    const { account } = sessions.require(request);
    const form = request.body ?? {};
    // Comes before the first assignment, so that a refused form leaves the account as it was.
    checkForm(account, form);
    // An empty string counts as a change, which lets `address_2` be cleared; a field that wasn't
    // sent keeps its value.
    const changed = personalFields.filter((name) => form[name] !== undefined);
    account.details = { ...account.details, ...Object.fromEntries(changed.map((name) => [name, form[name]])) };
    // Only names that the profile already holds are updated; a form can't add new ones to it.
    const others = Object.entries(account.profile.personal ?? {});
    account.change({
      profile: {
        personal: Object.fromEntries(others.map(([name, value]) => [name, form[name] ?? value])),
        language: form['language'] ?? account.profile.language,
        ...Object.fromEntries(consents.map((name) => [name, form[name] === '1' ? 1 : 0])),
      },
    });
    return { email_changed: false };
  });

  app.get(`/${userApiAddresses.smsVerification}`, async () => ({ enabled: true }));

  app.post<{ Body: { readonly telephone?: string } | undefined }>(
    `/${userApiAddresses.sendSmsCode}`,
    async (request) => {
      const { account } = sessions.require(request);
      const clientRef = randomUUID();
      // Ties the reference to the digits of this number, for `checkForm` to compare when the form
      // arrives.
      account.sentCodes.set(clientRef, digits(request.body?.telephone));
      return { clientRef };
    },
  );
};

function checkForm(account: Account, form: ProfileForm): void {
  // Refuses fields that were sent blank. A missing one gives undefined instead of '' and passes,
  // so a form may be partial.
  const empty = (['address_1', 'city', 'postal_code'] as const).filter((name) => form[name]?.trim() === '');
  if (empty.length > 0) {
    refuseFields(Object.fromEntries(empty.map((name) => [name, ['Preencha este campo.']])));
  }
  const number = digits(form['telephone']);
  // Comparing digits only means that new spacing isn't a new number: '+55 11 90000-0001' and
  // '5511900000001' are equal, and no code is asked for.
  if (form['telephone'] === undefined || number === digits(account.details.telephone)) {
    return;
  }
  if (number.length < 10) {
    refuseFields({ telephone: ['Digite um número de telefone válido.'] });
  }
  // The code belongs to the number that it was sent to.
  if (form['sms_code'] !== sentCode || account.sentCodes.get(form['edit_client_ref'] ?? '') !== number) {
    refuseFields({ sms_code: ['O código não confere.'] });
  }
}

function digits(telephone = ''): string {
  return telephone.replace(/\D/g, '');
}
