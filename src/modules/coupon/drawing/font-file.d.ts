/** The address under which the app serves the file. */
declare module '*.woff2' {
  const address: string;
  export default address;
}
