/** Encodes the query of an address that was written as one text. */
export class UrlQueryEncoder {
  encodeUrl(url: string): string {
    const start = url.indexOf('?');
    if (start < 0) {
      return url;
    }
    const items = url.slice(start + 1).split('&');
    return `${url.slice(0, start)}?${items.map(encodeItem).join('&')}`;
  }
}

function encodeItem(item: string): string {
  const [key = '', ...rest] = item.split('=');
  return rest.length > 0 ? `${encodeText(key)}=${encodeText(rest.join('='))}` : encodeText(key);
}

/** Some callers have encoded already: what can be decoded is not encoded twice. */
function encodeText(text: string): string {
  try {
    return encodeURIComponent(decodeURIComponent(text));
  } catch {
    return encodeURIComponent(text);
  }
}
