import { readFile, readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

/**
 * Puts beside each script and style sheet its smallest form, for web servers that send it as it lies there. Made anew for
 * each visitor it would take too long, so that they compress less.
 */
export async function compressFiles(folder) {
  const files = (await readdir(folder)).filter((name) => /\.(css|js)$/.test(name));
  await Promise.all(
    files.map(async (name) => {
      const file = join(folder, name);
      await writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file)));
    }),
  );
}
