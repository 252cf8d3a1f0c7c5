import { access, readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** What the app shows at a page that editors have added. */
export interface AddedPage {
  readonly content: string;
  readonly scripts: readonly string[];
}

export const pagesFolder = 'sandbox/content/pages';

/** The markup of NAME.html and, where it exists, the script NAME.js. */
export async function readAddedPage(name: string, origin: string): Promise<AddedPage | undefined> {
  const file = join(pagesFolder, name);
  try {
    const content = await readFile(`${file}.html`, 'utf8');
    const hasScript = await access(`${file}.js`).then(
      () => true,
      () => false,
    );
    return { content, scripts: hasScript ? [`${origin}/op/content/pages/${name}.js`] : [] };
  } catch {
    return undefined;
  }
}
