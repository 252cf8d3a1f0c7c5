import { Provider } from '@angular/core';
import { korvanocom } from '@editions/brands/korvanocom';
import { ombrix } from '@editions/brands/ombrix';
import { tessaro } from '@editions/brands/tessaro';
import { zizovoriv } from '@editions/brands/zizovoriv';
import { zozozozer } from '@editions/brands/zozozozer';
import { phoneBrowser } from '@editions/phone-browser';
import { AppConfig } from '@environments/app-config';
import { EnvironmentHelper } from '@environments/environment-helper';

const brands = [korvanocom, ombrix, tessaro, zizovoriv, zozozozer];

/** The settings that a test names: of a record within a record, too, the others stay as they are. */
export type EditionChanges = Changes<AppConfig>;

type Changes<Record> = {
  readonly [Key in keyof Record]?: Record[Key] extends readonly unknown[] | undefined
    ? Record[Key]
    : Record[Key] extends object | undefined
      ? Changes<Record[Key]>
      : Record[Key];
};

/** The default edition with other settings, for whatever injects `EnvironmentHelper`. A brand comes with its names and traits. */
export function provideEdition(changes: EditionChanges = {}, address = 'http://localhost'): Provider {
  return {
    provide: EnvironmentHelper,
    useFactory: () => {
      const brand = brands.find((known) => known.brand === changes.config?.brand);
      return Object.assign(new EnvironmentHelper(), merge(phoneBrowser(address, brand), changes));
    },
  };
}

function merge<Settings extends object>(settings: Settings, changes: object): Settings {
  const merged = Object.entries(changes).map(([key, change]) => {
    const former = (settings as Record<string, unknown>)[key];
    return [key, isRecord(former) && isRecord(change) ? merge(former, change) : change];
  });
  return { ...settings, ...Object.fromEntries(merged) };
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
