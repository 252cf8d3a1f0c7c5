/*
 * Serves the form for a payout account and keeps what the user enters on the account of the
 * session. One constant describes the fields and which of them each country shows; the same
 * constant later decides which values are required, so the form and its check can't drift apart.
 * Adding checks the values and replaces the stored ones, while editing lays the new values over
 * them.
 */
import { paymentApiAddresses } from '@modules/core/api/payment-api-addresses';
import type { BankAccountForm } from '@modules/user-manager/models/payments';
import { refuse, refuseFields } from '../http/refusals';
import type { Service } from '../services';

const CONFIRMATION = 'iban_account_number_confirm';

const form: BankAccountForm = {
  fields: [
    {
      name: 'country',
      label: 'País',
      tooltip: 'Escolha o país',
      choices: [
        {
          value: 'BR',
          display_name: 'Brasil',
          visible_fields: ['country', 'bank_name', 'branch', 'account_number', CONFIRMATION],
        },
        { value: 'PT', display_name: 'Portugal', visible_fields: ['country', 'iban', CONFIRMATION] },
      ],
    },
    { name: 'bank_name', label: 'Banco' },
    { name: 'branch', label: 'Agência', tooltip: '0000' },
    { name: 'account_number', label: 'Conta', tooltip: 'com o dígito' },
    { name: 'iban', label: 'IBAN' },
    { name: CONFIRMATION },
  ],
};

type Values = Readonly<Record<string, string>>;

/** Where the user's money can be paid out to. */
export const bankAccountsRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.get(`/${paymentApiAddresses.addAccountNumber}`, async (request) => {
    sessions.require(request);
    return form;
  });

  app.post<{ Body: Values | undefined }>(`/${paymentApiAddresses.addAccountNumber}`, async (request) => {
    const { account } = sessions.require(request);
    // The ownership answer is split off here and so isn't stored with the other values. A missing
    // body counts as an empty one and is refused just below.
    const { confirm_ownership: isOwner, ...values } = request.body ?? {};
    const country = form.fields[0]?.choices?.find(({ value }) => value === values['country']);
    if (isOwner !== '1' || !country) {
      refuse({ error: 'Escolha o país da conta.' });
    }
    // The confirmation is left out because it has its own check and message below. For "PT"
    // without an IBAN the result is ["iban"], and that field alone gets the message.
    const missing = (country.visible_fields ?? []).filter((name) => name !== CONFIRMATION && !values[name]);
    if (missing.length > 0) {
      refuseFields(Object.fromEntries(missing.map((name) => [name, ['Preencha este campo.']])));
    }
    if (values[CONFIRMATION] !== 'true') {
      refuseFields({ confirm_ownership: ['Confirme que a conta é sua.'] });
    }
    account.bankAccount = values;
    return {};
  });

  app.get(`/${paymentApiAddresses.editAccountNumber}`, async (request) => {
    return sessions.require(request).account.bankAccount ?? {};
  });

  app.post<{ Body: Values | undefined }>(`/${paymentApiAddresses.editAccountNumber}`, async (request) => {
    const { account } = sessions.require(request);
    // Fields that the body doesn't mention keep their stored values.
    account.bankAccount = { ...account.bankAccount, ...request.body };
    return {};
  });
};
