import { BaseApiService } from '@modules/core/api/base/base-api.service';

/** A client of the betslip API, whose address is `betslipUrl`. */
export abstract class BaseBetslipService extends BaseApiService {}
