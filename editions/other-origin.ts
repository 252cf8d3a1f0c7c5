/** Where another edition or provider stands on the same machine; without a name, the default edition. */
export function otherOrigin(origin: string, name = ''): string {
  return origin.replace(/^(https?:\/\/)([\w-]+\.)*localhost/, `$1${name && `${name}.`}localhost`);
}
