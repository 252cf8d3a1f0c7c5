import type { Service } from '../services';

const packageSize = 3_000_000;

/** The repository of the phone app's packages. Nobody installs these, so any name gives the same empty bytes. */
export const packagesService: Service = async (app) => {
  app.get('/:name.apk', async (_request, reply) =>
    reply.type('application/vnd.android.package-archive').send(Buffer.alloc(packageSize)),
  );
};
