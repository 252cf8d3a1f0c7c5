import type { SystemSettings } from '@modules/core/api/settings/system-settings';
import { FastifyInstance } from 'fastify';
import { paymentProviderOrigin } from '../../editions/payment-provider-origin';
import { requireApiHeaders } from '../http/api-headers';
import { originOf } from '../http/origin';
import type { Operator } from '../operator';

/** What the operator sets for everybody, until a test changes it. */
export const firstSettings: SystemSettings = {
  oddsFormat: 'decimal',
  integrations: { bgBetbuilder: { baseUrl: '/op/providers/bet-builder.html?lang=pt' } },
  tax: { stake: 0, payout: { threshold: 2280, value: 0.15 }, country: 'BR' },
  betslip: { minimumStakes: { BRL: 1, EUR: 0.5 }, defaultCurrency: 'BRL', ebetslip: false },
  shortRegistrationLimits: { BRL: 5000, EUR: 1000 },
  winnigsLimitPerCurrency: { BRL: 500_000, EUR: 100_000 },
  bonus: {
    classic: { minimumBetsItems: 3, thresholdSingleRate: 1.4, thresholdTotalRate: 3 },
    multiplier: { minimumBetsItems: 4, thresholdSingleRate: 1.3, thresholdTotalRate: 5 },
  },
  suggestedBetAmount: { BRL: 10, EUR: 2 },
  terminal: {
    cashAcceptor: false,
    autoAuthentication: false,
    cashoutTypes: ['currentSession'],
    unprintedIntervalSeconds: 0,
  },
};

/** What machines of shops are told in place of the settings for everybody. */
export const firstMachineSettings: NonNullable<SystemSettings['terminal']> = {
  cashAcceptor: true,
  autoAuthentication: true,
  cashoutTypes: ['merchant', 'merchantPaymenticon'],
  unprintedIntervalSeconds: 10,
};

/** The settings with some of their fields changed, however deep these stand. */
export function mergeSettings<T extends object>(settings: T, changes: Partial<T>): T {
  const merged = Object.entries(changes).map(([name, value]: [string, unknown]) => {
    const former: unknown = settings[name as keyof T];
    return [name, isRecord(former) && isRecord(value) ? mergeSettings(former, value) : value];
  });
  return { ...settings, ...Object.fromEntries(merged) };
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The bet builder's page belongs to an outside company: it has a host of its own. */
function withProvider(settings: SystemSettings, origin: string): SystemSettings {
  const baseUrl = settings.integrations?.bgBetbuilder?.baseUrl;
  return baseUrl
    ? mergeSettings(settings, { integrations: { bgBetbuilder: { baseUrl: new URL(baseUrl, origin).href } } })
    : settings;
}

/** The machines of shops have some of their own, which tests can change as well. */
function settingsFor(machine: string, { settings, shop, machineSettings }: Operator): SystemSettings {
  return shop.isMachine(machine) ? mergeSettings(settings, { terminal: machineSettings }) : settings;
}

/** Both generations of the system API have them. */
export function serveSettings(app: FastifyInstance, address: string, operator: Operator): void {
  app.get(address, { preHandler: requireApiHeaders }, async (request, reply) =>
    request.headers['x-terminal-name'] === undefined
      ? reply.code(400).send({ error_message: 'The header "X-Terminal-Name" is missing.' })
      : withProvider(
          settingsFor(String(request.headers['x-terminal-name']), operator),
          paymentProviderOrigin(originOf(request)),
        ),
  );
}
