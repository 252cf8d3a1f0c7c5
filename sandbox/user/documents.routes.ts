/*
 * Shows the user's documents and takes new ones, either as an uploaded file or as a set of camera
 * photos. Both ways check what came and then record it through `receive`, which leaves the
 * document pending. Only its name, time and status are kept in the account, not the contents.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from './accounts';
import { documentCodes } from './first-documents';

const LARGEST_FILE = 5_000_000;
const fileTypes = ['image/jpeg', 'application/pdf', 'image/gif', 'image/png'];
const CAMERA = 't';

interface Photo {
  readonly document_type?: string;
  readonly ImageBase64?: string;
  /** Of a document. */
  readonly Pages?: readonly Photo[];
}

interface Upload {
  readonly document_type?: string;
  readonly 'file-1'?: File;
}

/** By which the user proves who they are. */
export const documentsRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  const receive = (account: Account, code: string, name: string) => {
    const { documents = {}, status } = account.documents;
    // A time such as 2025-10-14T16:20:05 becomes "2025-10-14 16:20".
    const created = operator.time().slice(0, 16).replace('T', ' ');
    const document = { name, created, status: 'pending', status_display: 'em análise' };
    // `change` merges only the top fields of the documents, so both inner records are spread here;
    // otherwise those of the other codes would be lost. The new document goes first.
    account.change({
      documents: {
        documents: { ...documents, [code]: [document, ...(documents[code] ?? [])] },
        status: { ...status, [code]: 'pending' },
      },
    });
  };

  app.get(`/${userApiAddresses.getDocumentsUrl}`, async (request) => sessions.require(request).account.documents);

  app.post<{ Body: Upload | undefined }>(`/${userApiAddresses.uploadDocument}`, async (request) => {
    const { account } = sessions.require(request);
    const { document_type: type = '', 'file-1': file } = request.body ?? {};
    if (!documentCodes.some((code) => code === type) || !(file instanceof File)) {
      refuse('Escolha um arquivo.');
    }
    if (file.size > LARGEST_FILE) {
      refuse('O arquivo passa de 5MB.');
    }
    if (!fileTypes.includes(file.type)) {
      refuse('Envie um arquivo JPG, PDF, GIF ou PNG.');
    }
    receive(account, type, file.name);
    return {};
  });

  /** The photos of a document, of a face and of a living person. */
  app.post<{ Body: readonly Photo[] | undefined }>(`/${userApiAddresses.checkTrubio}`, async (request) => {
    const { account } = sessions.require(request);
    // The order counts: document, face, living person. A body that is no array leaves all three
    // undefined and is refused below.
    const [document, face, life] = Array.isArray(request.body) ? request.body : [];
    // A passport needs one page, any other document two.
    const pages = document?.document_type === 'Passport' ? 1 : 2;
    if (!document?.document_type || face?.document_type !== 'Face' || life?.document_type !== 'ProofOfLife') {
      refuse('Faltam fotos.');
    }
    if (document.Pages?.length !== pages || ![...document.Pages, face, life].every(isJpeg)) {
      refuse('Faltam fotos.');
    }
    receive(account, CAMERA, document.document_type);
    return {};
  });
};

/** Every JPEG begins so in Base64. */
function isJpeg({ ImageBase64 }: Photo): boolean {
  return !!ImageBase64?.startsWith('/9j/');
}
