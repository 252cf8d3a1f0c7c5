// @ts-check
/** The fingerprint sensor of the phone in `phone-bridge.js`. Its dialog has a button for each finger. */
(() => {
  /** @type {KeyUsage[]} */
  const keyUses = ['encrypt', 'decrypt'];

  /**
   * The phone's dialog, which waits for a finger.
   * @param {import('../../src/modules/shared/phone-bridge/sensors').FingerprintPrompt} prompt
   * @returns {Promise<void>}
   */
  function askForFinger({ title, message, hint, maxAttempts }) {
    const dialog = document.createElement('dialog');
    dialog.setAttribute('aria-label', title);
    dialog.style.cssText = 'width: 300px; margin: auto; padding: 24px; border: 0; border-radius: 24px';
    const lines = [title, message, hint].map((text) =>
      Object.assign(document.createElement('p'), { textContent: text }),
    );
    const buttons = ['Dedo cadastrado', 'Outro dedo', 'Cancelar'].map((text) => {
      const button = Object.assign(document.createElement('button'), { textContent: text });
      button.style.cssText = 'display: block; width: 100%; margin-top: 12px; padding: 12px; background: #eee';
      return button;
    });
    dialog.append(...lines, ...buttons);
    document.body.append(dialog);
    dialog.showModal();
    let attempts = 0;
    // Settles once: a recognised finger resolves, and any other way of closing the dialog rejects.
    return new Promise((resolve, reject) => {
      const [rightFinger, otherFinger, cancel] = buttons;
      rightFinger?.addEventListener('click', () => {
        // Closing also sets off the `close` listener, whose rejection does nothing once the
        // promise has been resolved.
        resolve();
        dialog.close();
      });
      // With `maxAttempts` 3, the third wrong finger closes the dialog; without a number the count
      // never matches and the dialog stays open.
      otherFinger?.addEventListener('click', () => ++attempts === maxAttempts && dialog.close());
      cancel?.addEventListener('click', () => dialog.close());
      dialog.addEventListener('close', () => {
        dialog.remove();
        reject(new Error('The user has not been recognised.'));
      });
    });
  }

  /**
   * The phone's keystore: a key that the page can use here, but read nowhere.
   * @returns {Promise<CryptoKey>}
   */
  async function phoneKey() {
    /** @type {<T>(request: IDBRequest<T>) => Promise<T>} */
    const answer = (request) =>
      new Promise((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const opening = indexedDB.open('phone-keystore', 1);
    // Runs when the database is new, which it is again after `delete`.
    opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
    const database = await answer(opening);
    const known = await answer(database.transaction('keys').objectStore('keys').get('fingerprint'));
    // `false` makes the key non-extractable; IndexedDB can store the key object all the same.
    const key = known ?? (await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, keyUses));
    if (!known) {
      // Needs a new transaction, since the one that looked for the key ends while the new key is
      // being generated.
      await answer(database.transaction('keys', 'readwrite').objectStore('keys').put(key, 'fingerprint'));
    }
    // A connection left open would hold up `deleteDatabase`.
    database.close();
    return key;
  }

  /** @param {import('../../src/modules/shared/phone-bridge/sensors').SecretOwner} owner @param {BufferSource} iv */
  const lockOf = ({ clientId, username }, iv) => ({
    name: 'AES-GCM',
    iv,
    additionalData: new TextEncoder().encode(`${clientId} ${username}`),
  });

  /** @type {import('../../src/modules/shared/phone-bridge/sensors').FingerprintPlugin} */
  const fingerprint = {
    // Read at each call, so a test can take the finger away while the app runs.
    isAvailable: async () => ({ isAvailable: true, hasEnrolledFingerprints: !!window.scriptedPhone?.hasFinger }),
    encrypt: async ({ password, ...prompt }) => {
      await askForFinger(prompt);
      // AES-GCM needs a fresh iv for each text under the same key.
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const text = new TextEncoder().encode(password);
      const sealed = await crypto.subtle.encrypt(lockOf(prompt, iv), await phoneKey(), text);
      // The token is the iv followed by the sealed text, in base64. A password of 8 bytes gives 12
      // + 8 + 16 for the tag, so 36 bytes or 48 characters.
      return { withFingerprint: true, token: btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed))) };
    },
    decrypt: async ({ token, ...prompt }) => {
      await askForFinger(prompt);
      const bytes = Uint8Array.from(atob(token), (character) => character.charCodeAt(0));
      // The first 12 bytes are the iv. Client and user name must be those of the encryption, or
      // decrypting rejects, as it does with a changed token or a new key.
      const lock = lockOf(prompt, bytes.slice(0, 12));
      const text = await crypto.subtle.decrypt(lock, await phoneKey(), bytes.slice(12));
      return { password: new TextDecoder().decode(text) };
    },
    // Takes the key along, so tokens made before, whoever owns them, can't be opened with the next
    // one.
    delete: async () => void indexedDB.deleteDatabase('phone-keystore'),
  };

  // `phone-bridge.js` has to run first, as it creates the object that is extended here.
  Object.assign(window.phoneBridge ?? {}, { fingerprint });
})();
