/** Whether picking a live match opens it alone or adds it to the view of several matches. */
export enum SingleViewType {
  standard = 'standard',
  multi = 'multi',
}
