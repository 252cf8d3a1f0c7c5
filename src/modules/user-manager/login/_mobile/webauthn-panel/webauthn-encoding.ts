/** The fields of a new credential, as the operator reads them. */
export function registrationFields(credential: PublicKeyCredential): Readonly<Record<string, string>> {
  // Needs the credential of a registration: the cast isn't checked at run time, and one from a
  // sign-in has no attestationObject.
  const { attestationObject, clientDataJSON } = credential.response as AuthenticatorAttestationResponse;
  return {
    ...commonFields(credential),
    attObj: toBase64Url(attestationObject),
    clientData: toBase64Url(clientDataJSON),
    registrationClientExtensions: JSON.stringify(credential.getClientExtensionResults()),
  };
}

/** The fields of a sign-in. Unlike those of a registration they keep their padding. */
export function signInFields(credential: PublicKeyCredential): Readonly<Record<string, string>> {
  const { authenticatorData, clientDataJSON, signature } = credential.response as AuthenticatorAssertionResponse;
  return {
    ...commonFields(credential),
    authData: toPaddedBase64Url(authenticatorData),
    clientData: toPaddedBase64Url(clientDataJSON),
    signature: toHex(signature),
    assertionClientExtensions: JSON.stringify(credential.getClientExtensionResults()),
  };
}

/**
 * Takes padded and unpadded text alike, since atob accepts missing padding. Characters outside the
 * alphabet make it throw.
 */
export function fromBase64Url(text: string): Uint8Array<ArrayBuffer> {
  const binary = atob(text.replace(/_/g, '/').replace(/-/g, '+'));
  return Uint8Array.from(binary, (character) => character.charCodeAt(0));
}

/**
 * The rawId goes without padding in both cases, even beside the padded fields of a sign-in.
 */
function commonFields({ id, rawId, type }: PublicKeyCredential): Readonly<Record<string, string>> {
  return { id, rawId: toBase64Url(rawId), type };
}

function toBase64Url(buffer: ArrayBuffer): string {
  return toPaddedBase64Url(buffer).replace(/=+$/, '');
}

/**
 * Bytes 251 and 255 become +/8= in plain base64 and -_8= after the replacements.
 */
function toPaddedBase64Url(buffer: ArrayBuffer): string {
  // btoa takes text whose characters lie within 0 to 255, so each byte is turned into exactly one
  // character first.
  const binary = Array.from(new Uint8Array(buffer), (byte) => String.fromCharCode(byte)).join('');
  return btoa(binary).replace(/\//g, '_').replace(/\+/g, '-');
}

/**
 * The padding to two digits keeps byte borders readable: 0, 10, 255 give 000aff, where without it
 * they would give 0aff.
 */
function toHex(buffer: ArrayBuffer): string {
  return Array.from(new Uint8Array(buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
