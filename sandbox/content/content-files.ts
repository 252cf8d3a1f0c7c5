import { cmsRoutes } from './files/cms-routes';

/** A document of the content service; addresses in it are absolute, so it is written for the asking page's origin. */
export type ContentDocument = (origin: string) => unknown;

const files: Readonly<Record<string, ContentDocument>> = { 'cms-routes': cmsRoutes };

/** The content service's files by name, without the prefix of the app kind. */
export class ContentFiles {
  private readonly files = new Map(Object.entries(files));

  get(name: string): ContentDocument | undefined {
    return this.files.get(name);
  }
}
