// Names that no compiler looks up: style variables, icons, the app's own addresses in menus and links, and what the texts
// for its developers speak of.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { icons, sports } from './icon-list.mjs';

/** The operator's pictures, not the app's icons. */
const picturesOfMenu = 'src/modules/mobile-menu/side-menu-entries.ts';
const pageTables = ['src/modules/home/page.routes.ts', 'src/modules/top-display/top-display.routes.ts'];
const aliasTable = 'src/modules/home/alias.routes.ts';
/** Pages that only the operator's content has. */
const contentPages = ['calendario-do-advento', 'euro'];

/** All sources below `src`, by their path. */
export function readSources() {
  const entries = readdirSync('src', { recursive: true, withFileTypes: true });
  const paths = entries
    .filter((entry) => entry.isFile() && /\.(css|scss|html|ts)$/.test(entry.name) && !entry.name.endsWith('.spec.ts'))
    .map((entry) => join(entry.parentPath, entry.name).replaceAll('\\', '/'));
  return new Map(paths.map((path) => [path, readFileSync(path, 'utf8')]));
}

/** The texts for developers, by their path. */
export function readGuides() {
  return new Map(['README.md', 'ARCHITECTURE.md'].map((path) => [path, readFileSync(path, 'utf8')]));
}

/** A line for each file or class that such a text names, and that isn't there any more. */
export function findLostNames(guides, sources) {
  const others = ['scripts', 'sandbox', 'editions', 'e2e'].flatMap((folder) =>
    readdirSync(folder, { recursive: true }).map((file) => `${folder}/${file}`.replaceAll('\\', '/')),
  );
  const files = [...sources.keys(), ...others].map((file) => `/${file}`);
  const code = [...sources.values()].join('\n');
  const isThere = (name) =>
    name.includes('.') ? files.some((file) => file.endsWith(`/${name}`)) : new RegExp(`\\b${name}\\b`).test(code);
  return allMatches(guides, /(?<=`|<br\/>|, )([\w/-]+(?:\.[\w-]+)*\.(?:ts|mjs|cjs)|[A-Z][a-z]+[A-Z]\w+)\b/g)
    .filter(({ name }) => !isThere(name))
    .map(({ place, name }) => `${place}  there is no ${name}`);
}

/** A line for each name that stands for nothing. */
export function findUnknownNames(sources) {
  return [...findUnknownVariables(sources), ...findUnknownIcons(sources), ...findUnknownAddresses(sources)];
}

function findUnknownVariables(sources) {
  // In a sheet "--name: …", in a template "[style.--name]", in code a text of its own.
  const defined = new Set(allMatches(sources, /(--[\w-]+)(?=\s*:|\]|['"`])/g).map(({ name }) => name));
  return allMatches(sources, /var\(\s*(--[\w-]+)(?=\s*[,)])/g)
    .filter(({ name }) => !defined.has(name))
    .map(({ place, name }) => `${place}  no sheet defines the style variable ${name}`);
}

function findUnknownIcons(sources) {
  const inCode = allMatches(sources, /\bicon: '([^']+)'/g).filter(({ path }) => path !== picturesOfMenu);
  const inTemplates = allMatches(sources, /<zvk-icon\b[^>]*?\sname="([^"]+)"|<[\w-]+\b[^>]*?\sicon="([^"]+)"/g);
  // As in [name]="'tick'" or [name]="isOpen() ? 'chevron-up' : 'chevron-down'".
  const chosen = allMatches(sources, /<zvk-icon\b[^>]*?\[name\]="([^"]+)"/g).flatMap(({ name, ...match }) =>
    Array.from(name.matchAll(/(?:^|[?:] )'([^']+)'/g), ([, icon]) => ({ ...match, name: icon })),
  );
  return [...inCode, ...inTemplates, ...chosen]
    .filter(({ name }) => !(name in icons || name in sports))
    .map(({ place, name }) => `${place}  scripts/icon-list.mjs has no icon "${name}"`);
}

function findUnknownAddresses(sources) {
  const pages = readPages(sources);
  const written = allMatches(sources, /['"`]\/br\/([^'"`?#:$]+)/g);
  // As in ['/br', 'pagamentos', page]: as far as it is written out.
  const inParts = allMatches(sources, /\['\/br', ('[^']+'(?:, '[^']+')*)/g).map(({ name, ...match }) => ({
    ...match,
    name: name.slice(1, -1).replaceAll("', '", '/'),
  }));
  return [...written, ...inParts]
    .filter(({ path }) => !path.endsWith('.routes.ts'))
    .filter(({ name }) => !isAnswered(name.replace(/\/$/, ''), pages))
    .map(({ place, name }) => `${place}  no route answers /br/${name}`);
}

/** Each path right below "/br/", with all names that may follow it. */
function readPages(sources) {
  const pages = new Map(contentPages.map((path) => [path, new Set()]));
  for (const table of pageTables) {
    for (const entry of sources.get(table).split(/\n {2}\{/)) {
      const following = new Set(
        routeFilesOf(entry, table, sources).flatMap((file) => readSegments(file, sources, new Set())),
      );
      // A section at the empty path has its names in a file of its own.
      const paths = readPaths(entry).flatMap((path) => (path ? [path] : [...following]));
      paths.forEach((path) => pages.set(path, following));
    }
  }
  for (const [, quoted, plain, page] of sources.get(aliasTable).matchAll(/^ {2}(?:'([^']+)'|(\w+)): '([^']*)'/gm)) {
    pages.set(quoted ?? plain, pages.get(page) ?? new Set());
  }
  return pages;
}

function isAnswered(address, pages) {
  return [...pages].some(
    ([page, following]) =>
      `${address}/`.startsWith(`${page}/`) &&
      address
        .slice(page.length + 1)
        .split('/')
        .every((name) => !name || following.has(name)),
  );
}

/** The names in the paths of a routes file, and of those that it hands on to. */
function readSegments(file, sources, seen) {
  if (seen.has(file)) {
    return [];
  }
  seen.add(file);
  const text = sources.get(file);
  const own = readPaths(text).flatMap((path) => path.split('/'));
  return [...own, ...routeFilesOf(text, file, sources).flatMap((next) => readSegments(next, sources, seen))];
}

function readPaths(text) {
  // Routes that are alike come from a function, as in "alias('esportes-selecionados', …)".
  return Array.from(text.matchAll(/\b(?:path: |matchedPath: |\w+\()'([^']*)'/g), ([, path]) => path);
}

function routeFilesOf(text, from, sources) {
  const files = Array.from(text.matchAll(/'([^']+\.routes)'/g), ([, file]) =>
    file.startsWith('.') ? join(dirname(from), `${file}.ts`) : `src/${file.slice(1)}.ts`,
  );
  return files.map((file) => file.replaceAll('\\', '/')).filter((file) => sources.has(file));
}

/** What the pattern's group finds, each with its file and line. */
function allMatches(sources, pattern) {
  return [...sources].flatMap(([path, text]) =>
    Array.from(text.matchAll(pattern), (match) => ({
      path,
      place: `${path}:${text.slice(0, match.index).split('\n').length}`,
      name: match.slice(1).find((group) => group !== undefined),
    })),
  );
}
