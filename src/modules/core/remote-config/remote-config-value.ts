import type { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';

/** The device keeps the last values for starts without a network. */
const DEVICE_COPY = 'remoteConfig';

export interface RemoteConfigValue {
  /** "remote"; "default" or "static" for a value that the operator hasn't set. */
  readonly _source: string;
  readonly _value: string;
}

export type RemoteConfigValues = Readonly<Partial<Record<string, RemoteConfigValue>>>;

let activated: RemoteConfigValues = {};

/** The value as text; nothing for a key that neither this run nor the device knows. Works before the app exists. */
export function getRemoteConfigValue(key: RemoteConfigKey): string | undefined {
  return activated[key]?._value || readDeviceCopy()[key]?._value;
}

export function activateRemoteConfig(values: RemoteConfigValues): void {
  activated = values;
}

export function cacheRemoteConfig(): void {
  try {
    localStorage.setItem(DEVICE_COPY, JSON.stringify(activated));
  } catch {
    // A full or closed storage costs only the copy.
  }
}

function readDeviceCopy(): RemoteConfigValues {
  try {
    return JSON.parse(localStorage.getItem(DEVICE_COPY) ?? '{}') ?? {};
  } catch {
    return {};
  }
}
