/*
 * A table of raw remote values, each read once as Android and once as any other device, including
 * broken JSON and an absent value.
 */
import { readAppClosedRecord } from './app-closed-record';

it.each([
  ['{"enabled":true}', 'Android, other'],
  ['{"enabled":1,"platform":""}', 'Android, other'],
  ['{"enabled":true,"platform":"android"}', 'Android'],
  ['{"enabled":true,"platform":"ios"}', 'other'],
  ['{"enabled":true,"platform":"web"}', ''],
  ['{"enabled":false}', ''],
  ['{"enabled":""}', ''],
  ['null', ''],
  ['[]', ''],
  ['{"enabled":tr', ''],
  ['', ''],
  [undefined, ''],
])('the remote value %s closes the app on these devices: %s', (value, devices) => {
  // The names of the devices that get a record are joined for comparison, so an empty string means
  // the app stays open on both.
  const closed = { Android: readAppClosedRecord(value, true), other: readAppClosedRecord(value, false) };
  expect(
    Object.entries(closed)
      .filter(([, record]) => record)
      .map(([device]) => device)
      .join(', '),
  ).toBe(devices);
});
