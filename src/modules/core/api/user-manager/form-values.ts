/*
 * Turns plain records into request bodies, either URL parameters, descending into inner records,
 * or a multipart form.
 */
import { HttpParams } from '@angular/common/http';

/** Fields of inner records stand beside those of the record itself. Filled lists are left out unless they are repeated. */
export function appendFormValues(params: HttpParams, values: object, repeatArrays: boolean): HttpParams {
  for (const [name, value] of Object.entries(values) as [string, unknown][]) {
    if (repeatArrays && Array.isArray(value)) {
      // HttpParams doesn't change in place: each append returns a new object that has to be kept.
      params = params.appendAll({ [name]: value.map(String) });
    } else if (typeof value === 'object' && value !== null) {
      // The recursion passes false, so lists in inner records are dropped even when outer ones
      // repeat: { a: [1, 2], c: { d: [3] } } gives a=1&a=2.
      params = Array.isArray(value) ? params : appendFormValues(params, value, false);
    } else if (value !== undefined) {
      // Null becomes an empty field, undefined no field.
      params = params.append(name, String(value ?? ''));
    }
  }
  return params;
}

export function toFormData(values: object, skipNulls: boolean): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(values) as [string, unknown][]) {
    if (value instanceof Blob) {
      form.append(name, value);
    } else if (value !== undefined && !(skipNulls && value === null)) {
      form.append(name, String(value ?? ''));
    }
  }
  return form;
}
