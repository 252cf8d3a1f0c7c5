/** How the tax on stakes is shown where the operator pays it. */
export enum TaxTypePresentation {
  normal,
  hiddenTaxField,
}
