/** The query parameters by which the live pages are narrowed. */
export enum LiveConferenceQueryParams {
  discipline = 'disciplineId',
  region = 'regionLabel',
}
