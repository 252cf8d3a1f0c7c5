import type { Service } from '../services';

/** The files of the content service, one a name, language and kind of app. */
export const contentService: Service = async (app, { operator }) => {
  app.get<{ Params: { file: string } }>('/:language(^br|en$)/json/:file.json', async (request, reply) => {
    const name = request.params.file.replace(/^(mobile|web|terminal)-/, '');
    const document = operator.content.get(name);
    return document
      ? reply.send(document(`${request.protocol}://${request.host}`))
      : reply.code(404).send({ detail: 'Not found.' });
  });
};
