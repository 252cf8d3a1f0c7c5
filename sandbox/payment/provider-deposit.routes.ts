/*
 * Answers a deposit request with the address of the provider's page for the app to frame. The
 * method's number in the path picks the fields that the body must bring, and of these only
 * `pay_code` goes on to the page.
 */
import { paymentApiAddresses } from '@modules/core/api/payment-api-addresses';
import { refuse } from '../http/refusals';
import { providerFrame } from '../providers/payment-provider';
import type { Service } from '../services';

/** The payment provider's method for terminals, and the one for cashiers. */
const fieldsByMethod: Readonly<Record<string, readonly string[]>> = {
  25: ['bonus_id', 'host', 'pay_code'],
  58: ['bonus_id', 'host', 'pay_code', 'lang', 'betting_shop_location_id', 'pos_name'],
};

interface DepositRequest {
  Params: { readonly method: string };
  Querystring: { readonly product_type?: string };
  Body: Readonly<Record<string, string>> | undefined;
}

/** Pays a scanned code in on the payment provider's own page. */
export const providerDepositRoutes: Service = async (app, { operator }) => {
  app.post<DepositRequest>(`/${paymentApiAddresses.depositMethodDetailsUrl}:method`, async (request) => {
    const fields = fieldsByMethod[request.params.method] ?? [];
    const { body = {}, query } = request;
    // An unknown method has no fields and is refused here. `in` asks whether a field is there, not
    // what it holds: method 58 without `pos_name` is refused, with an empty one it passes.
    if (query.product_type !== 'sportsbook' || fields.length === 0 || fields.some((name) => !(name in body))) {
      refuse('Este código não pode ser pago aqui.');
    }
    return {
      options: { iframe_src: providerFrame(request, operator.paymentProvider, { pay_code: body['pay_code'] }) },
    };
  });
};
