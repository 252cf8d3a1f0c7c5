import type { Service } from '../services';
import { findPicture } from './find-picture';

/** The app's own pictures: one set for every kind of app, so the kind's folder before "img/" may say anything. */
export const picturesService: Service = async (app) => {
  for (const address of ['/img/*', '/:app/img/*']) {
    app.get<{ Params: { '*': string } }>(address, async ({ params }, reply) => {
      const picture = /^[\w/-]+\.\w+$/.test(params['*']) ? await findPicture(params['*']) : undefined;
      return picture
        ? reply.type('image/svg+xml').header('cache-control', 'max-age=3600').send(picture)
        : reply.callNotFound();
    });
  }
};
