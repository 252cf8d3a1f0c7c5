import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';

export const JSON_BODY = { headers: { 'Content-Type': 'application/json' } };

/** The address for one of the operations with a terminal's cash. */
export function cashUrl(operation: string): string {
  return `${inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookApi}_api/v1/cash/${operation}/`;
}
