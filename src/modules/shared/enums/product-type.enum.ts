/** The product that user, wallet, payment and content requests name. */
export enum ProductType {
  sportsbook = 'sportsbook',
  casino = 'casino',
}
