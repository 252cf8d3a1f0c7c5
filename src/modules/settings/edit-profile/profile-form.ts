import { FormControl, FormGroup, FormRecord } from '@angular/forms';
import { AccountDetails } from '@modules/user-manager/models/account-details';
import { Profile } from '@modules/user-manager/models/profile';

/** What the server tells of an account whose owner wants to change it. */
export interface EditableAccount {
  readonly profile: Profile;
  readonly details: AccountDetails;
  /** Whether a new telephone number is confirmed by a code. */
  readonly isSmsVerificationEnabled: boolean;
}

/** In their order on the page. */
export const profileFields = [
  { name: 'address_1', label: 'Endereço (linha 1):', autocomplete: 'address-line1' },
  { name: 'address_2', label: 'Endereço (linha 2):', autocomplete: 'address-line2' },
  { name: 'city', label: 'Cidade:', autocomplete: 'address-level2' },
  { name: 'state', label: 'Estado:' },
  { name: 'postal_code', label: 'CEP:', autocomplete: 'postal-code' },
  { name: 'telephone', label: 'Telefone:' },
  { name: 'sms_code', label: 'Código SMS:', autocomplete: 'one-time-code' },
  { name: 'language', label: 'Idioma:' },
  { name: 'national_id_number', label: 'Personal id:', autocomplete: 'off' },
] as const;

/** The others hang on the first. */
export const consents = [
  { name: 'gdpr_personal_data_processing', text: 'Aceito o tratamento dos meus dados pessoais.' },
  { name: 'gdpr_email_contact', text: 'Quero receber ofertas por e-mail.' },
  { name: 'gdpr_sms_contact', text: 'Quero receber ofertas por SMS.' },
  { name: 'gdpr_web_notifications', text: 'Quero receber notificações no navegador.' },
  { name: 'gdpr_phone_contact', text: 'Quero receber ofertas por telefone.' },
] as const;

type FieldName = (typeof profileFields)[number]['name'];

/** Their owner may change these once the account is verified. */
const VERIFIED_ONLY: readonly FieldName[] = ['address_1', 'address_2', 'city', 'postal_code', 'national_id_number'];

/** The record decides which fields there are. The server alone judges what stands in them. */
export class ProfileForm extends FormGroup<{
  readonly fields: FormRecord<FormControl<string>>;
  readonly consents: FormRecord<FormControl<boolean>>;
}> {
  constructor(
    private readonly profile: Profile,
    isVerified: boolean,
  ) {
    const values = { sms_code: '', language: '', ...profile, ...profile.personal };
    const names = profileFields
      .map(({ name }) => name)
      .filter((name) => (name === 'state' ? profile.state_choices : name in values));
    super({
      fields: new FormRecord(
        Object.fromEntries(
          names.map((name) => {
            const state = { value: values[name] ?? '', disabled: !isVerified && VERIFIED_ONLY.includes(name) };
            return [name, new FormControl(state, { nonNullable: true })];
          }),
        ),
      ),
      consents: new FormRecord(
        Object.fromEntries(consents.map(({ name }) => [name, new FormControl(!!profile[name], { nonNullable: true })])),
      ),
    });
    this.followDataProcessing();
  }

  getField(name: FieldName): string {
    return this.controls.fields.controls[name]?.value ?? '';
  }

  /** The whole record with the user's changes. A consent that isn't given is left out. */
  toProfile(editClientRef?: string): Profile {
    const { fields, consents: given } = this.getRawValue();
    const { language, ...personal } = fields;
    return {
      ...this.profile,
      ...Object.fromEntries(Object.entries(given).map(([name, isGiven]) => [name, isGiven ? 1 : undefined])),
      language,
      personal: { ...this.profile.personal, ...personal, edit_client_ref: editClientRef },
    };
  }

  /** Without the first consent there are no others. */
  followDataProcessing(): void {
    const [processing, ...others] = consents.map(({ name }) => this.controls.consents.controls[name]);
    for (const consent of others) {
      if (processing?.value) {
        consent?.enable();
      } else {
        consent?.reset(false);
        consent?.disable();
      }
    }
  }
}
