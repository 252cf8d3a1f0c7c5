/** Whether the text is a complete http(s) address, the only kind that may be opened outside the app. */
export function isWebAddress(address: string): boolean {
  return /^https?:/.test(parseAddress(address)?.protocol ?? '');
}

/**
 * Whether the text stays inside the app: it has no scheme and does not begin with "//".
 * Browsers also take "/\host" and blanks inside a scheme, so their own reading decides:
 * only a path stays on the origin it is read from, whichever that is.
 */
export function isAppPath(address: string): boolean {
  return ['http://a.invalid', 'https://b.invalid'].every((origin) => parseAddress(address, origin)?.origin === origin);
}

/** The parts of a complete address, or of one that is read from a page; undefined when it is none. */
export function parseAddress(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}

/** Takes away one "/" at the end of the path. */
export function stripTrailingSlash(url: string): string {
  return url.replace(/^([^?#]*)\/(?=[?#]|$)/, '$1');
}
