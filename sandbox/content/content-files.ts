import type { LivingWorld } from '../living-world';
import { filesByApp, sharedFiles } from './files';

const appPrefix = /^(mobile|terminal-top-display|terminal|web)-/;

/** The content service's files, by their name in the address without ".json". */
export class ContentFiles {
  /** What a test has put in place of the usual file. */
  private readonly replaced = new Map<string, unknown>();

  constructor(private readonly offer: LivingWorld) {}

  /** The file for a page of this origin; undefined when there is none of that name. */
  read(name: string, origin: string): unknown {
    if (this.replaced.has(name)) {
      return this.replaced.get(name);
    }
    const [files, key] = appPrefix.test(name) ? [filesByApp, name.replace(appPrefix, '')] : [sharedFiles, name];
    return Object.hasOwn(files, key) ? files[key]?.(origin, this.offer) : undefined;
  }

  /** All files of the phone's app in one record, their names in camel case. */
  readAll(origin: string): Readonly<Record<string, unknown>> {
    const names = [...Object.keys(filesByApp).map((name) => `mobile-${name}`), ...Object.keys(sharedFiles)];
    return Object.fromEntries(names.map((name) => [camelCase(name.replace(appPrefix, '')), this.read(name, origin)]));
  }

  replacement(name: string): unknown {
    return this.replaced.get(name);
  }

  replace(name: string, content: unknown): void {
    this.replaced.set(name, content);
  }
}

function camelCase(name: string): string {
  return name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase());
}
