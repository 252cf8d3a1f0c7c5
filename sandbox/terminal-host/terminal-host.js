// @ts-check
/**
 * Stands in for the machine around a shop's page: the functions of its host, and `window.scriptedTerminal`, which plays
 * whoever stands before it, as in `await scriptedTerminal.insert(50)`. "?machine=NAME" says which machine this browser
 * is; "none" is a page without a host. "?screens=2" gives it a second screen, in a window of its own.
 *
 * @param {import('./scripted-terminal').MachineKeys} keys
 * @param {boolean} isSecondScreen
 */
function startTerminalHost(keys, isSecondScreen) {
  /** @typedef {import('./scripted-terminal').MachineMemory} MachineMemory */
  /** @typedef {import('./scripted-terminal').Note} Note */
  /** @typedef {import('../../src/modules/core/api/terminal/terminal-host').TerminalHost} TerminalHost */

  const wanted = new URLSearchParams(location.search).get('machine');
  // The name is stored, so a later load of the page without the parameter is still the same
  // machine.
  if (wanted) {
    localStorage.setItem('scripted-machine', wanted);
  }
  const screens = new URLSearchParams(location.search).get('screens');
  if (screens) {
    localStorage.setItem('scripted-screens', screens);
  }
  // The second screen always has another one, whatever is stored: it reaches the first through
  // `window.opener`.
  const hasOtherScreen = isSecondScreen || localStorage.getItem('scripted-screens') === '2';
  const name = localStorage.getItem('scripted-machine') ?? 'santa-aurora-1';
  const ownKeys = keys[name];
  // A name without keys ends here, before anything is put on `window`. That is how "none" gives a
  // page without a host.
  if (!ownKeys) {
    return;
  }

  // Each machine has its own entry. `recall` parses it anew at each call, and `remember` replaces
  // whole top-level fields, so whoever changes one note or value must pass the complete list or
  // record.
  const memoryKey = `scripted-machine:${name}`;
  /** @returns {MachineMemory} */
  const recall = () => JSON.parse(localStorage.getItem(memoryKey) ?? '{"notes":[],"values":{},"takesNotes":false}');
  /** @param {Partial<MachineMemory>} changes */
  const remember = (changes) => localStorage.setItem(memoryKey, JSON.stringify({ ...recall(), ...changes }));
  // Booking only flips `isBooked`, and that alone decides which of the two signed versions is
  // told.
  const status = () => recall().notes.map(({ isBooked, open, booked }) => (isBooked ? booked : open));

  const algorithm = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  // This stays a promise, which `sign` awaits, so the host functions below are in place without
  // waiting for the key.
  const privateKey = crypto.subtle.importKey(
    'pkcs8',
    Uint8Array.from(atob(ownKeys.privateKey), (byte) => byte.charCodeAt(0)),
    algorithm,
    false,
    ['sign'],
  );

  /** @param {object} record */
  async function sign(record) {
    // The very text that was signed is handed on, since a signature holds only for the same bytes.
    const signedData = JSON.stringify(record);
    const bytes = await crypto.subtle.sign(algorithm, await privateKey, new TextEncoder().encode(signedData));
    return { signed_data: signedData, signature: btoa(String.fromCharCode(...new Uint8Array(bytes))) };
  }

  /** @type {string[]} */
  const printed = [];
  /** @type {{ printer?: string }} */
  const failures = {};
  let drawerOpenings = 0;

  window.scriptedTerminal = {
    printed,
    failures,
    // A getter, because a plain property would keep the 0 from the time when this object was made.
    get drawerOpenings() {
      return drawerOpenings;
    },
    async insert(value, time = 0) {
      // Whether notes are wanted is asked once, before the note starts to move.
      if (!recall().takesNotes) {
        return false;
      }
      const id = crypto.randomUUID();
      const fields = { transaction_id: id, terminal: name, utc_time: new Date().toISOString(), deposit_value: value };
      // Both versions are signed now, with the same id and time, so that booking later needs no
      // signing and can finish at once.
      const [open, booked] = await Promise.all([
        sign({ ...fields, server_confirmed: false }),
        sign({ ...fields, server_confirmed: true }),
      ]);
      if (time > 0) {
        await new Promise((resolve) => setTimeout(resolve, time));
      }
      // The memory is read again after the wait, which keeps notes stored in the meantime. The new
      // note must be in it before the page is called, as `status` reads from there.
      remember({ notes: [...recall().notes, { id, isBooked: false, open, booked }] });
      window.onTerminalMoneyDepositStatus?.(status());
      return true;
    },
    scan(text) {
      const field = document.activeElement;
      // The text "12" gives the keys "1", "2" and "Enter".
      for (const key of [...text, 'Enter']) {
        // `dispatchEvent` returns false when a listener prevented the default; the key then types
        // nothing, as with a real keyboard.
        const isTyped = field?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
        if (isTyped && field instanceof HTMLInputElement) {
          if (key === 'Enter') {
            field.form?.requestSubmit();
          } else {
            // Key events made by a script do not change a field, so the character is put in place
            // of the selection here, and the input event tells the page's listeners of it.
            field.setRangeText(key, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
            field.dispatchEvent(new InputEvent('input', { data: key, inputType: 'insertText', bubbles: true }));
          }
        }
        field?.dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true }));
      }
    },
    takeCashBox: () => window.onTerminalMoneyDepositHardwareStatus?.({ stacker_removed: true }),
    returnCashBox: () => window.onTerminalMoneyDepositHardwareStatus?.({ stacker_removed: false }),
  };

  /** The window that shows the other screen. @type {Window | null} */
  let otherScreen = isSecondScreen ? window.opener : null;
  window.addEventListener('message', ({ source, data }) => {
    // Messages from other windows are ignored, as are all of them until there is another screen.
    if (source && source === otherScreen) {
      window.onTerminalMessage?.(data.source, data.text);
    }
  });

  /** @type {TerminalHost} */
  const host = {
    TerminalSerialNumber: () => name,
    TerminalSignedId: (token) => sign({ token, name }),
    TerminalVersion: () => '1.0.0',
    TerminalSave: (key, value) => {
      const { notes, values } = recall();
      // With the stakes go the notes that they were paid with.
      const isPaidOut = key === 'palcedBetValue' && Number(value) === 0;
      // A stake of zero drops the booked notes and keeps the open ones: of one booked and one open
      // note, the open one stays.
      remember({
        values: { ...values, [key]: value },
        notes: isPaidOut ? notes.filter(({ isBooked }) => !isBooked) : notes,
      });
      return true;
    },
    TerminalLoad: (key) => recall().values[key] ?? false,
    TerminalSaveChipCardStatus: () => undefined,

    TerminalPrinterWidth: () => 576,
    TerminalPrint: (image) => {
      // The failure comes before the picture is added, so `printed` holds only what came out.
      if (failures.printer) {
        // The real host throws plain texts.
        throw failures.printer;
      }
      printed.push(image);
    },
    TerminalPrinterInfo: () => ({ graphics: { connected: true }, fiscal: { connected: false } }),
    TerminalFiscalDrawerOpen: () => void drawerOpenings++,

    // "santa-aurora-1" supports deposits; a name with "sellpoint" in it does not.
    TerminalGetMoneyDepositHardware: () => ({ deposit_supported: !name.includes('sellpoint') }),
    TerminalGetMoneyDepositStatus: status,
    TerminalEnableMoneyDeposit: () => remember({ takesNotes: true }),
    TerminalPauseMoneyDeposit: () => remember({ takesNotes: false }),
    TerminalDisableMoneyDeposit: () => remember({ takesNotes: false }),
    TerminalServerConfirmedMoneyTransaction: (transactionId) =>
      remember({
        notes: recall().notes.map((note) => (note.id === transactionId ? { ...note, isBooked: true } : note)),
      }),
    TerminalGetMoneyDepositPublicKey: () => ownKeys.publicKey,

    ...(hasOtherScreen && {
      TerminalAuxScreenUrl: (/** @type {string} */ url) => {
        // A relative address is resolved against this page, and the machine's name goes along so
        // that the new window is the same machine.
        const address = new URL(url, location.href);
        address.searchParams.set('machine', name);
        otherScreen = window.open(address, 'second-screen', 'width=1920,height=1080');
      },
      TerminalSendMessage: (/** @type {number} */ source, /** @type {string} */ text) =>
        otherScreen?.postMessage({ source, text }, '*'),
    }),
  };
  // The page finds the host as global functions. Without another screen the last two are absent
  // altogether.
  Object.assign(window, host);
}
