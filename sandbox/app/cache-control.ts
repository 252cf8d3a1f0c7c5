/** Files whose name changes with their content, as "main-32AS7I56.js" and "chunk-D0jf-poc.js". */
const hashedFile = /-(?=[\w-]*[A-Z\d])[\w-]{8}\.\w+(\.br)?$/;

/** How long a browser keeps a file of the app. */
export function cacheControl(path: string): string {
  return hashedFile.test(path) ? 'public, max-age=31536000, immutable' : 'no-store';
}
