import type { GetInfoStatus } from '@modules/shared/models/user-info';
import { FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import { paymentProviderOrigin } from '../../editions/payment-provider-origin';
import { originOf } from '../http/origin';

/** How a visit to the provider's page ended. */
export interface ProviderOutcome {
  /** The account that the provider's customer plays with. */
  readonly login: string;
  readonly status: GetInfoStatus;
}

/** What the payment provider tells the operator behind the app's back. */
export class PaymentProvider {
  private readonly visits = new Map<string, ProviderOutcome | undefined>();

  /** The token of a new frame. */
  beginVisit(): string {
    const token = randomUUID();
    this.visits.set(token, undefined);
    return token;
  }

  /** False for a token that no frame has. */
  endVisit(token: string, outcome: ProviderOutcome): boolean {
    const isKnown = this.visits.has(token);
    if (isKnown) {
      this.visits.set(token, outcome);
    }
    return isKnown;
  }

  /** Each outcome counts once. */
  takeOutcome(token: string): ProviderOutcome | undefined {
    const outcome = this.visits.get(token);
    this.visits.delete(token);
    return outcome;
  }
}

/** The address of the provider's page, `sandbox/providers/public/plix.html`, for the asking page. */
export function providerFrame(
  request: FastifyRequest,
  provider: PaymentProvider,
  facts: Readonly<Record<string, string | undefined>>,
): string {
  const known = Object.entries(facts).filter((fact): fact is [string, string] => !!fact[1]);
  const query = new URLSearchParams([['token', provider.beginVisit()], ...known]);
  return `${paymentProviderOrigin(originOf(request))}/op/providers/plix.html?${query}`;
}
