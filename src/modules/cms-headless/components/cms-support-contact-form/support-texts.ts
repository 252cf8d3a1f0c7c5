import { SelectOption } from '@modules/shared/sb-controls/sb-select.component';

/** What a message can be about. The support gets the text itself. */
export const topics: readonly SelectOption[] = [
  'How can I make a Complaint?',
  'Payment services',
  'How can I register?',
  'Cash-out',
  'How can I make a deposit?',
].map((topic) => ({ key: topic, value: topic }));

/** Field → what its check has found → what stands below it. */
export const errorTexts = {
  title: { required: 'email subject field is required' },
  name: { required: 'name field is required' },
  email: { required: 'email field is required', invalid: 'the email field is invalid' },
  message: { required: 'message field is required' },
  score: { invalid: 'the value is not valid' },
} as const;
