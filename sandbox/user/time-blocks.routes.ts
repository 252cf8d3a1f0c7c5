/*
 * Offers the periods for which players can shut their account, and shuts it for the one they
 * choose. The choice is kept as an end time on the account, which goOn compares with the same
 * clock at each later sign-in.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { RgLicenseType } from '@modules/shared/models/user-info';
import { refuse } from '../http/refusals';
import type { Service } from '../services';

/** The keys are minutes. */
const blockPeriods = {
  'short-break': [
    { key: 1440, name: '24 horas' },
    { key: 10_080, name: '1 semana' },
    { key: 43_200, name: '30 dias' },
  ],
  'self-exclusion': [
    { key: 262_800, name: '6 meses' },
    { key: 525_600, name: '12 meses' },
  ],
};
/**
 * One list of both kinds, for the answer as well as for the lookup of a chosen period.
 */
const allPeriods = Object.values(blockPeriods).flat();

/** Players shut their account for a time. */
export const timeBlocksRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.get(`/${userApiAddresses.selfExclusionsUrl}`, async (request) => ({
    is_uk: sessions.require(request).info.rg_license_type === RgLicenseType.UKGC,
    block_periods: blockPeriods,
    results: allPeriods,
  }));

  app.post<{ Body: { readonly time?: string; readonly product_type?: string } | undefined }>(
    `/${userApiAddresses.selfExclusionsUrl}`,
    async (request) => {
      const { account } = sessions.require(request);
      const { time, product_type: product } = request.body ?? {};
      // The form sends the minutes as text: "1440" finds the 24 hours, while "60" finds nothing
      // and is refused.
      const period = allPeriods.find(({ key }) => String(key) === time);
      if (!period || product !== 'sportsbook') {
        refuse('Este período não existe.');
      }
      // Minutes become milliseconds: 1440 * 60,000 = 86,400,000, which is one day from now.
      account.blockedUntil = operator.offer.now + period.key * 60_000;
      // Ends the asking session too, along with those in other browsers.
      sessions.closeAll(account.details.login);
      return {};
    },
  );
};
