import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';

/** The device keeps the last values for starts without a network, in the form of the remote service's own client. */
const DEVICE_COPY = 'remoteConfig';

type RemoteConfigValues = Readonly<Record<string, string>>;

let activated: RemoteConfigValues = {};

/** The value as text; nothing for a key that neither this run nor the device knows. Works before the app exists. */
export function getRemoteConfigValue(key: RemoteConfigKey): string | undefined {
  return activated[key] || readDeviceCopy()[key]?._value;
}

export function activateRemoteConfig(values: RemoteConfigValues): void {
  activated = values;
  const copy = Object.entries(values).map(([key, value]) => [key, { _source: 'remote', _value: value }]);
  try {
    localStorage.setItem(DEVICE_COPY, JSON.stringify(Object.fromEntries(copy)));
  } catch {
    // A full or closed storage costs only the copy.
  }
}

function readDeviceCopy(): Partial<Record<string, { readonly _value?: string }>> {
  try {
    return JSON.parse(localStorage.getItem(DEVICE_COPY) ?? '{}') ?? {};
  } catch {
    return {};
  }
}
