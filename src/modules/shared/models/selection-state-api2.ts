/*
 * Turns a status text into flags: "suspended" remains visible, "closed" is hidden, and the text
 * itself is kept beside them.
 */
import { OfferStatusJson } from './offer-json';

export class SelectionStateApi2 {
  constructor(
    readonly isVisible: boolean,
    readonly isSuspended: boolean,
    readonly isClosed: boolean,
    readonly status: OfferStatusJson,
  ) {}

  static fromJson(status: OfferStatusJson): SelectionStateApi2 {
    return new SelectionStateApi2(status !== 'closed', status === 'suspended', status === 'closed', status);
  }
}
