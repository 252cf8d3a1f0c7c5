/** The query parameters of the e-sport section. */
export enum EsportQueryParams {
  discipline = 'disciplineId',
}
