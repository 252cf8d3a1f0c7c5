import { Observable } from 'rxjs';

/** Asks the device for a new credential. Unsubscribing closes its prompt. */
export function createCredential(publicKey: PublicKeyCredentialCreationOptions): Observable<PublicKeyCredential> {
  return prompt((signal) => navigator.credentials.create({ publicKey, signal }));
}

/** Asks the device to sign with a credential that it holds. Unsubscribing closes its prompt. */
export function useCredential(publicKey: PublicKeyCredentialRequestOptions): Observable<PublicKeyCredential> {
  return prompt((signal) => navigator.credentials.get({ publicKey, signal }));
}

function prompt(ask: (signal: AbortSignal) => Promise<Credential | null>): Observable<PublicKeyCredential> {
  return new Observable((subscriber) => {
    const controller = new AbortController();
    ask(controller.signal).then(
      (credential) => {
        subscriber.next(credential as PublicKeyCredential);
        subscriber.complete();
      },
      (error: unknown) => subscriber.error(error),
    );
    return () => controller.abort();
  });
}
