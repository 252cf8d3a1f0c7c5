import type { Service } from '../services';

/** The values that the operator changes without a new release, by name; all of them are texts. */
export const remoteConfigService: Service = async (app, { operator }) => {
  app.get('/', async () => operator.remoteConfig);
};
