/** Without a selected view the app is open to everybody. */
export const accessRestrictions = (): unknown => ({});
