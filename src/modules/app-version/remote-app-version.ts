/** What the operator publishes about the newest Android app; one value for each way to install it. */
export interface RemoteAppVersion {
  readonly updateEnabled?: boolean;
  readonly version: string;
  /** The folder of the packages; a file's name is appended to it directly. */
  readonly repositoryUrl?: string;
  /** The app's pages in the store, by edition. */
  readonly storeUrls?: Readonly<Record<string, string>>;
}

/** Nothing for a value that is missing or broken. */
export function readRemoteAppVersion(value: string | undefined): RemoteAppVersion | undefined {
  try {
    const record: Partial<RemoteAppVersion> | null = JSON.parse(value ?? 'null');
    return typeof record?.version === 'string' ? { ...record, version: record.version } : undefined;
  } catch {
    return undefined;
  }
}
