import { HttpErrorResponse } from '@angular/common/http';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { PlaceBetErrorResponse } from '../models/place-bet';

/** Why the server refused a placement. Empty when it didn't: then nobody knows whether the bet was taken. */
export function readPlaceBetError(error: unknown): PlaceBetErrorResponse {
  if (!isRefusal(error)) {
    return {};
  }
  const body: unknown = (error as HttpErrorResponse).error;
  const { code, selections } = isObject(body) ? (body as PlaceBetErrorResponse) : {};
  const { title, detail } = readRefusal(error);
  return { code, title, detail, ...(Array.isArray(selections) && { selections }) };
}
