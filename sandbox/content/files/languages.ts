/** The languages that visitors may choose. */
export const languages = (): unknown => [{ languages: ['br', 'en'] }];
