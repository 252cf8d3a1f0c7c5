/**
 * Translates the server's state of a document into a Portuguese word and a colour; a state without
 * an entry gives undefined, which callers have to allow for.
 */
interface DocumentStatus {
  readonly word: string;
  readonly style: 'green' | 'orange' | 'white' | 'red';
}

/** By the server's word for it. */
export const documentStatuses: Readonly<Record<string, DocumentStatus | undefined>> = {
  approved: { word: 'aprovado', style: 'green' },
  pending: { word: 'em análise', style: 'orange' },
  not_required: { word: 'não exigido', style: 'white' },
  required: { word: 'a enviar', style: 'red' },
  rejected: { word: 'recusado', style: 'red' },
  expired: { word: 'vencido', style: 'red' },
};
