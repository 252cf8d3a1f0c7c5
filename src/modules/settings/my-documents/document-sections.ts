/*
 * Holds the fixed texts of the upload sections, one entry for each kind of document that is handed
 * in as a file. The documents page walks through the list in its order, leaves out the kinds that
 * the server hides, and adds to each entry its state, chosen file and error. The kind proven by
 * camera has no entry, since the page treats it apart.
 */
import { DocumentType } from './document-type';

export interface DocumentSection {
  /**
   * The key by which the page looks up everything else about the section, so no two entries may
   * share one.
   */
  readonly type: DocumentType;
  readonly title: string;
  /** Which papers will do. */
  readonly papers: string;
  readonly label: string;
  /** Stands in place of the upload once a document is approved. */
  readonly approved: string;
}

/**
 * Used twice, by the identity section below and by the page itself, so a change shows in both
 * places.
 */
export const IDENTITY_NOT_NEEDED = 'Informamos que, por enquanto, não solicitaremos seus documentos de identificação.';

/** The documents that are handed in as files, in the order of the page. */
export const documentSections: readonly DocumentSection[] = [
  {
    type: DocumentType.identity,
    title: 'DOCUMENTO DE IDENTIDADE',
    papers: 'PASSAPORTE, DOCUMENTO DE IDENTIDADE, CARTA DE MOTORISTA',
    label: 'frente e verso do documento original',
    approved: IDENTITY_NOT_NEEDED,
  },
  {
    type: DocumentType.address,
    title: 'COMPROVANTE DE ENDEREÇO VÁLIDO',
    papers: 'GÁS, ELETRICIDADE OU OUTRA CONTA DE COSUMO, EXTRATO BANCÁRIO',
    label: 'documento',
    approved: 'Please be advised that for the time being we do not require address documents from you.',
  },
  {
    type: DocumentType.payment,
    title: 'MÉTODOS DE PAGAMENTO',
    papers: 'Cartões Visa / MasterCard, EXTRATO BANCÁRIO, OUTRAS FORMAS DE PAGAMENTO (SKRILL, NETELLER, ETC.)',
    label: 'documento',
    approved: 'Please be advised that for the time being we do not require payment documents from you.',
  },
  {
    type: DocumentType.source,
    title: 'Source of funds',
    papers: 'PAYSLIP, BANK STATEMENT',
    label: 'documento',
    approved: 'Please be advised that for the time being we do not require income documents from you.',
  },
  {
    type: DocumentType.photo,
    title: 'Photo holding id',
    papers: 'PICTURE',
    label: 'documento',
    approved: 'Please be advised that for the time being we do not require photo documents from you.',
  },
];
