/*
 * Checks the encoding of WebAuthn credentials against hand-made bytes, chosen so that both
 * replaced characters, the padding and the leading zeros in hex all matter.
 */
import { fromBase64Url, registrationFields, signInFields } from './webauthn-encoding';

const bytes = (...values: readonly number[]) => new Uint8Array(values).buffer;

it('sends the bytes of a credential in the forms that the operator reads', () => {
  // Carries the fields of a registration and of a sign-in together, so that one credential serves
  // both functions.
  const response = {
    attestationObject: bytes(251, 255),
    authenticatorData: bytes(251, 255),
    clientDataJSON: bytes(1),
    signature: bytes(0, 10, 255),
  };
  const credential = {
    id: 'abc',
    rawId: bytes(255, 255, 255, 255),
    type: 'public-key',
    response,
    getClientExtensionResults: () => ({ credProps: { rk: true } }),
  } as unknown as PublicKeyCredential;
  const common = { id: 'abc', rawId: '_____w', type: 'public-key' };
  const extensions = '{"credProps":{"rk":true}}';

  expect(registrationFields(credential)).toEqual({
    ...common,
    attObj: '-_8',
    clientData: 'AQ',
    registrationClientExtensions: extensions,
  });
  // The same bytes 251 and 255 that gave -_8 above keep their padding here, and byte 10 must
  // become 0a, not a.
  expect(signInFields(credential)).toEqual({
    ...common,
    authData: '-_8=',
    clientData: 'AQ==',
    signature: '000aff',
    assertionClientExtensions: extensions,
  });
  expect([...fromBase64Url('-_8')]).toEqual([251, 255]);
});
