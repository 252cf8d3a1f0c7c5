/**
 * Marks a value as come by request or by socket; http is 0, hence falsy.
 */
export enum SourceType {
  http,
  socket,
}
