/** What was wrong with the last code. */
export interface ScanError {
  /** Empty for an error that has only a text, and where the last code was right. */
  readonly name: string;
  /** Shown for the names that a screen has no text for. */
  readonly message?: string;
}

const CAMERA_REFUSED =
  'Não conseguimos ler o código QR. Atualize a permissão de acesso à câmera do seu aparelhos nas configurações do navegador.';

/** What the scanner says below its field. */
export const SCANNER_TEXTS: Readonly<Record<string, string>> = {
  WrongBetCouponCode: 'Código incorreto do bilhete.',
  NotAllowedError: CAMERA_REFUSED,
  UnknownCode: 'Código desconhecido.',
  EmptyCouponField: 'Código do bilhete vazio.',
};

/** The dialogs around it have texts of their own for the same errors. */
export const SCAN_DIALOG_TEXTS: Readonly<Record<string, string>> = {
  NotAllowedError: CAMERA_REFUSED,
  WrongCode: 'Código incorreto',
  Unauthorized: 'Não autorizado',
  WrongBetCouponCode: 'Código do bilhete incorreto.',
  UnknownCode: 'Código desconhecido',
};

/** Where codes are scanned for their bets alone, the dialog says all there is to say. */
export const BULK_SCAN_TEXTS: Readonly<Record<string, string>> = {
  ...SCANNER_TEXTS,
  ...SCAN_DIALOG_TEXTS,
  NotABetTypeCoupon: 'Este código não é de uma aposta.',
};

/** Where the operator has said nothing. */
const TEXTS_WITHOUT_MESSAGE: Readonly<Record<string, string>> = {
  wrongWebcashCode: 'Não houve resposta. Antes de usar o código outra vez, veja no topo da tela se ele já valeu.',
};

export const LOAD_FAILED = 'Não foi possível carregar o bilhete.';

/**
 * What a failed lookup of a bet is to the one who has scanned it. Its text may be that of the HTTP client, which names the
 * address and the status.
 */
export function lookupError(failure: unknown): ScanError {
  const text = typeof failure === 'string' ? failure : LOAD_FAILED;
  if (!text.startsWith('Http failure')) {
    return { name: '', message: text };
  }
  return text.includes(': 404') ? { name: 'WrongBetCouponCode' } : { name: '', message: LOAD_FAILED };
}

export function textOf(error: ScanError | undefined, texts: Readonly<Record<string, string>>): string {
  return (error && (texts[error.name] ?? (error.message || TEXTS_WITHOUT_MESSAGE[error.name]))) ?? '';
}
