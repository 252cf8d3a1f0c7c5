/** The kinds of codes that a shop's terminal prints and scans. */
export enum BarcodeType {
  Qr = 'QR',
  Barcode = 'BARCODE',
}
