/** What the signed-in user may change. A field that is absent may not be changed. */
export interface Profile {
  language?: string;
  readonly languages?: readonly { readonly id: string; readonly name: string }[];
  readonly is_uk?: boolean;
  readonly personal?: PersonalData;
  readonly state_choices?: { readonly choices: readonly { readonly value: string; readonly display: string }[] };
  gdpr_personal_data_processing?: ConsentFlag;
  gdpr_email_contact?: ConsentFlag;
  gdpr_phone_contact?: ConsentFlag;
  gdpr_sms_contact?: ConsentFlag;
  gdpr_web_notifications?: ConsentFlag;
}

export interface PersonalData {
  address_1?: string;
  address_2?: string;
  city?: string;
  state?: string;
  postal_code?: string;
  /** With its calling code first. */
  telephone?: string;
  national_id_number?: string;
  /** The code sent to a new telephone number, and the reference of that message. */
  sms_code?: string;
  edit_client_ref?: string;
}

/** Given when it's neither false nor 0. */
export type ConsentFlag = boolean | number;
