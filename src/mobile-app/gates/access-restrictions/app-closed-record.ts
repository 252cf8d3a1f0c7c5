/** The remote value that closes the app because a new one takes its place. Any field may be absent. */
export interface AppClosedRecord {
  readonly enabled?: unknown;
  /** "android" closes it on Android alone, "ios" everywhere else, and nothing on every device. */
  readonly platform?: string | null;
  /** Where the user finds help. */
  readonly supportEmail?: string;
}

/** The record, if it closes the app on this device. */
export function readAppClosedRecord(value: string | undefined, isAndroid: boolean): AppClosedRecord | undefined {
  const record = parse(value);
  const isMeant = !record?.platform || record.platform === (isAndroid ? 'android' : 'ios');
  return record?.enabled && isMeant ? record : undefined;
}

function parse(value = 'null'): AppClosedRecord | null {
  try {
    return JSON.parse(value);
  } catch {
    return null;
  }
}
