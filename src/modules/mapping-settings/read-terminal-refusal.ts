const KEY = 'error_message';

/** The text in the refusal of a device. The operator may have put it into a record of its own, behind some words. */
export function readTerminalRefusal(refusal: unknown): string {
  const detail: unknown = Object(refusal)['detail'];
  if (typeof detail !== 'string' || !detail.includes(KEY)) {
    return typeof detail === 'string' ? detail : '';
  }
  try {
    const record = JSON.parse(`{"${detail.slice(detail.indexOf(KEY))}`);
    return String(record[KEY]);
  } catch {
    return detail;
  }
}
