/** Whether the user has asked the device for less motion: what moves by a script is there at once. */
export function wantsLessMotion(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}
