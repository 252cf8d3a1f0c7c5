/** The player without what live matches don't need. */
declare module 'hls.js/light' {
  export { default } from 'hls.js';
}
