import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename, join, resolve } from 'node:path';

const folder = 'dist/app';
/** What the app can't start without where it shows the first generation. */
const firstOffer = 'src/mobile-app/start/classic-parts.ts';
/** What the home page of the first generation can't show odds without. */
const firstList = 'src/modules/top-five/first-generation/sport-matches.component.ts';
/** What every home page shows above its list. */
const slides = 'src/modules/mobile-slider/mobile-slider.component.ts';
/** Common blockers refuse scripts with such words in their names. */
const refusedWords = /ads|affiliate|banner|promo|track/g;
/** What only pages with such lists need. */
const ofLists =
  /^src\/modules\/(core\/api\/classic|matches-list(?!\/services\/(classic-match-order|sort-matches))|rate-button|top-five\/first-generation)\//;

/**
 * Joins the hundreds of small scripts that `ng build` makes, because a phone waits for each. Most become one with the
 * page that needs them.
 *
 * - What the start needs comes in three parts, which the browser compiles side by side.
 * - Pages share the pieces of the first generation's lists in so many ways that 25 files would be left. They become two.
 * - The start page names these files, the slides' ones, and those that only the first generation starts with, so that
 *   `preload.ts` can ask for them while the app is on its way.
 */
export async function joinScripts() {
  const { outputs } = JSON.parse(readFileSync('dist/stats.json', 'utf8'));
  const sourcesOf = (name) =>
    Object.entries(outputs[name].inputs).flatMap(([source, { bytesInOutput }]) => (bytesInOutput > 0 ? source : []));
  const importsOf = (name) =>
    outputs[name].imports.flatMap(({ kind, path }) => (kind === 'import-statement' ? path : []));
  const main = Object.keys(outputs).find((name) => outputs[name].entryPoint === 'src/mobile-app/main.ts');
  const findScript = (source) => {
    const script = Object.keys(outputs).find((name) => sourcesOf(name).includes(source));
    if (!script) {
      throw new Error(`No script holds ${source}. Has it moved?`);
    }
    return script;
  };
  const start = withImports(main, importsOf);
  const startBytes = start.reduce((sum, name) => sum + outputs[name].bytes, 0);
  let bytes = 0;
  const partOf = Object.fromEntries(
    start.map((name) => [name, Math.ceil(((bytes += outputs[name].bytes) / startBytes) * 3)]),
  );
  const offer = findScript(firstOffer);
  const offerPieces = withImports(offer, importsOf).filter((name) => !start.includes(name));
  const list = findScript(firstList);
  const pieces = withImports(list, importsOf).filter((name) => !start.includes(name) && name !== list);
  const isOfLists = (name) => sourcesOf(name).every((source) => ofLists.test(source));

  // The bundler that `ng build` works with.
  const { rolldown } = createRequire(createRequire(import.meta.url).resolve('@angular/build/package.json'))('rolldown');
  const bundle = await rolldown({ input: { main: resolve(folder, main) }, preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    minify: { compress: false, mangle: true },
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) =>
      `${name.replace(/-[\w-]{8}$/, '').replace(refusedWords, ([letter]) => letter)}-[hash].js`,
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: [
        // The third one stays with the app's own file.
        ...[1, 2].map((part) => ({ name: `part-${part}`, test: (id) => partOf[basename(id)] === part })),
        { name: 'classic-offer', test: (id) => offerPieces.includes(basename(id)) },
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
  const newMain = output.find(({ isEntry }) => isEntry);
  const newStart = [newMain.fileName, ...newMain.imports];
  output.forEach(({ fileName, code }) =>
    writeFileSync(join(folder, fileName), newStart.includes(fileName) ? `//# allFunctionsCalledOnLoad\n${code}` : code),
  );
  const linkTo = (script, rel) => {
    const { fileName } = output.find(({ moduleIds }) => moduleIds.some((id) => basename(id) === script));
    return withImports(fileName, (name) => output.find((other) => other.fileName === name).imports)
      .filter((name) => !newStart.includes(name))
      .map((name) => `<link rel="${rel}" href="${name}">`);
  };
  const links = [
    ...newMain.imports.map((name) => `<link rel="modulepreload" href="${name}">`),
    ...linkTo(findScript(slides), 'first-slides'),
    ...linkTo(offer, 'first-offer'),
    ...linkTo(list, 'first-list'),
  ];
  const page = join(folder, 'index.html');
  writeFileSync(
    page,
    readFileSync(page, 'utf8')
      .replace(main, newMain.fileName)
      .replace('</head>', `${links.join('')}</head>`),
  );
}

/** The file and all that load with it, each after those that it imports. */
function withImports(file, importsOf) {
  const seen = new Set();
  const ordered = [];
  const visit = (name) => {
    if (!seen.has(name)) {
      seen.add(name);
      importsOf(name).forEach(visit);
      ordered.push(name);
    }
  };
  visit(file);
  return ordered;
}
