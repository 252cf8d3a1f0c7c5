import { GameFailure } from '@modules/user-manager/models/wallet-records';

export interface GameRefusal {
  readonly title: string;
  readonly message: string;
  /** The user may play once their documents are verified. */
  readonly needsDocuments: boolean;
}

const GAME_BLOCKED = 'casino_game_blocked';
const DOCUMENTS_REQUIRED = 'casino_game_blocked_duo_documents_required';
const AGE_VERIFICATION_REQUIRED = 'age_verification_required';

/** What the dialog about a refused game says; nothing for one that needs no dialog. */
export function describeRefusal({ status, error }: GameFailure): GameRefusal | undefined {
  const isBlocked = status === 406 && [GAME_BLOCKED, DOCUMENTS_REQUIRED].includes(error.status);
  if (status === 0 || status === 404 || (status === 406 && error.status === AGE_VERIFICATION_REQUIRED)) {
    return undefined;
  }
  return {
    title: isBlocked ? 'Jogo bloqueado' : 'Erro',
    message: isBlocked || status === 403 ? error.errorMessage : '',
    needsDocuments: isBlocked && error.status === DOCUMENTS_REQUIRED,
  };
}
