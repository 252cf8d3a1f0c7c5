import { HttpErrorResponse } from '@angular/common/http';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { isObject, isString } from '@modules/shared/helpers/pure-utils';

const NOT_SAVED = 'Não foi possível salvar os limites. Tente novamente.';
const NO_ANSWER = 'Não sabemos se os limites foram salvos. Veja quais valem antes de tentar de novo.';

export interface LimitsRefusal {
  /** Never empty without errors in fields: nobody is to believe in a limit that wasn't saved. */
  readonly general: readonly string[];
  readonly fields: Readonly<Record<string, readonly string[]>>;
}

/** Why limits aren't known to be saved. */
export function readLimitsRefusal(error: unknown): LimitsRefusal {
  const body: unknown = error instanceof HttpErrorResponse ? error.error : undefined;
  const general = isObject(body) ? [body['error']].flat().filter(isString) : [];
  const fields = readRefusal(error).errors ?? {};
  return {
    general: general.length || Object.keys(fields).length ? general : [isRefusal(error) ? NOT_SAVED : NO_ANSWER],
    fields,
  };
}
