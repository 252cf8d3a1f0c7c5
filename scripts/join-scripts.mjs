import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename, join, resolve } from 'node:path';

const folder = 'dist/app';
/** What the home page of the first generation can't show odds without. */
const firstList = 'src/modules/top-five/first-generation/sport-matches.component.ts';
/** What only pages with such lists need. */
const ofLists =
  /^src\/modules\/(core\/api\/classic|matches-list(?!\/services\/(match-order|sort-matches))|rate-button|top-five\/first-generation)\//;

/**
 * Joins the scripts once more. Pages share the pieces of the first generation's lists in so many ways that `ng build`
 * makes 25 files of them, and a phone waits for each. Here they become two. The start page names them, so that
 * `preload.ts` can ask for them while the app is on its way. Shorter names make all scripts lighter, too.
 */
export async function joinScripts() {
  const { outputs } = JSON.parse(readFileSync('dist/stats.json', 'utf8'));
  const sourcesOf = (name) =>
    Object.entries(outputs[name].inputs).flatMap(([source, { bytesInOutput }]) => (bytesInOutput > 0 ? source : []));
  const importsOf = (name) =>
    outputs[name].imports.flatMap(({ kind, path }) => (kind === 'import-statement' ? path : []));
  const main = Object.keys(outputs).find((name) => outputs[name].entryPoint === 'src/mobile-app/main.ts');
  const list = Object.keys(outputs).find((name) => sourcesOf(name).includes(firstList));
  if (!list) {
    throw new Error(`No script holds ${firstList}. Has it moved?`);
  }
  const pieces = withImports(list, importsOf).filter((name) => name !== main && name !== list);
  const isOfLists = (name) => sourcesOf(name).every((source) => ofLists.test(source));

  // The bundler that `ng build` works with.
  const { rolldown } = createRequire(createRequire(import.meta.url).resolve('@angular/build/package.json'))('rolldown');
  const bundle = await rolldown({ input: { main: resolve(folder, main) }, preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    minify: { compress: false, mangle: true },
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: [
        { name: 'matches-list', test: (id) => pieces.includes(basename(id)) && isOfLists(basename(id)) },
        { name: 'list-pieces', test: (id) => pieces.includes(basename(id)) },
      ],
    },
  });
  await bundle.close();

  // The bundler may add a helper of its own, which is no file.
  const former = output.flatMap(({ moduleIds }) => moduleIds).filter((id) => existsSync(id));
  former.forEach((file) => rmSync(file));
  // The start calls most of what its script holds, so the browser shall compile that on the way, not piece by piece.
  output.forEach(({ fileName, isEntry, code }) =>
    writeFileSync(join(folder, fileName), isEntry ? `//# allFunctionsCalledOnLoad\n${code}` : code),
  );
  const newMain = output.find(({ isEntry }) => isEntry).fileName;
  const newList = output.find(({ moduleIds }) => moduleIds.some((id) => basename(id) === list)).fileName;
  const links = withImports(newList, (name) => output.find(({ fileName }) => fileName === name).imports)
    .filter((name) => name !== newMain)
    .map((name) => `<link rel="first-list" href="${name}">`);
  const page = join(folder, 'index.html');
  writeFileSync(
    page,
    readFileSync(page, 'utf8')
      .replace(main, newMain)
      .replace('</head>', `${links.join('')}</head>`),
  );
}

/** The file and all that load with it. */
function withImports(file, importsOf) {
  const files = new Set([file]);
  // Those that are added meanwhile have their turn, too.
  files.forEach((name) => importsOf(name).forEach((path) => files.add(path)));
  return [...files];
}
