/** One side of a document; a passport has a single one, without a tag. */
export interface DocumentPage {
  readonly Filename: string;
  readonly ImageBase64?: string;
  readonly Tag: 'FRONT' | 'BACK' | '';
}

export interface DocumentPhotos {
  readonly Pages: readonly DocumentPage[];
  readonly document_type: string;
}

export interface FacePhoto {
  readonly document_type: 'Face' | 'ProofOfLife';
  readonly Filename: string;
  readonly ImageBase64?: string;
}

/** What the operator checks, in its order: the document, the face, and that it is alive. */
export type IdentityPhotos = readonly [DocumentPhotos, FacePhoto, FacePhoto];

export const PASSPORT = 'Passport';

/** The operator's real codes for the first two go here. */
export const documentOptions = [
  { label: 'undetermined', name: 'Choose document type', isUsed: true },
  { label: 'IdentityCard', name: 'Documento de identidade', isUsed: false },
  { label: 'DrivingLicence', name: 'Carteira de motorista', isUsed: false },
  { label: PASSPORT, name: 'Passaporte', isUsed: false },
] as const;

/** The operator takes the picture without the head of its data address. */
export function imageOf(address: unknown): string | undefined {
  return typeof address === 'string' ? address.replace(/^data:image\/jpeg;base64,/, '') : undefined;
}
