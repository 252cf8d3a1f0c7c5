/** Copies every enumerable field of the source, inherited ones too, as it stands. */
export function copyFields(source: object | null | undefined, target: object): void {
  for (const field in source) {
    Reflect.set(target, field, source[field as keyof typeof source]);
  }
}
