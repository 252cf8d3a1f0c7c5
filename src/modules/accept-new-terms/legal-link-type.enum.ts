/** The page that a legal link stands for. */
export enum LegalLinkType {
  Regulations,
  PrivacyPolicy,
}
