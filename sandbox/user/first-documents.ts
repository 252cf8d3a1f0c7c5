import type { UserDocument, UserDocuments } from '@modules/user-manager/models/user-documents';

/** The code of each kind of document: identity, address, ways of payment, source of funds, photo, by camera. */
export const documentCodes = ['i', 'p', 'm', 's', 'h', 't'] as const;

/** Only Beatriz has something to hand in. */
export function firstDocuments(login: string): UserDocuments {
  if (login !== 'beatriz') {
    return {
      status: Object.fromEntries(documentCodes.map((code) => [code, code === 'i' ? 'approved' : 'not_required'])),
      hide_not_required: Object.fromEntries(documentCodes.map((code) => [code, code !== 'i'])),
      documents: {},
      user_country: 'BR',
    };
  }
  return {
    status: { i: 'approved', p: 'rejected', m: 'pending', s: 'not_required', h: 'required', t: 'required' },
    hide_not_required: { i: false, p: false, m: false, s: true, h: false, t: false },
    documents: {
      i: [handedIn('identidade.jpg', 'approved', 'aprovado')],
      p: [handedIn('conta-de-luz-agosto.pdf', 'rejected', 'recusado')],
      m: [handedIn('extrato-outubro.pdf', 'pending', 'em análise')],
    },
    user_country: 'BR',
  };
}

function handedIn(name: string, status: string, status_display: string): UserDocument {
  return { name, status, status_display, created: '2025-10-14 16:20' };
}
