/*
 * Tests the service against the real `localStorage` of the test environment. A second instance
 * plays another page or a restart: it shares the device's entry but not the memory. Most checks
 * therefore compare `getValue`, which reads memory, with `getLocalStorage`, which reads the
 * device.
 */
import { LocalStorageNamespace } from './local-storage-namespace.enum';
import { LocalStorageService } from './local-storage.service';

const { BETSLIP_SETTINGS, FAVOURITES, PRINTER } = LocalStorageNamespace;

describe('what the device keeps', () => {
  let storage: LocalStorageService;

  beforeEach(() => {
    localStorage.clear();
    storage = new LocalStorageService();
  });
  // Without this, a `setItem` that throws would stay in place for the tests that follow.
  afterEach(() => vi.restoreAllMocks());

  it('is read once, then served from memory', () => {
    localStorage.setItem(PRINTER, '{"ip":"10.0.0.7"}');
    storage.initialize(PRINTER);
    // Written past the service, so memory can't know of it. The second `initialize` finds the
    // namespace loaded and doesn't read again.
    localStorage.setItem(PRINTER, '{"ip":"10.0.0.8"}');
    storage.initialize(PRINTER);
    expect(storage.getValue(PRINTER, 'ip')).toBe('10.0.0.7');
    expect(storage.getLocalStorage(PRINTER)).toEqual({ ip: '10.0.0.8' });
  });

  it('tells a null from a key that is not there', () => {
    storage.setValue(PRINTER, 'ip', null);
    expect([storage.getValue(PRINTER, 'ip'), storage.getValue(PRINTER, 'type')]).toEqual([null, undefined]);
    storage.deleteValue(PRINTER, 'ip');
    // Every object inherits `toString`; only a key of the object's own counts as stored.
    expect([storage.getValue(PRINTER, 'ip'), storage.getValue(PRINTER, 'toString')]).toEqual([undefined, undefined]);
  });

  it('survives a restart, all keys of a namespace in one entry', () => {
    storage.setValue(BETSLIP_SETTINGS, 'rateFormatState', 'american');
    storage.setValue(BETSLIP_SETTINGS, 'fastBetMode', true);
    const restarted = new LocalStorageService();
    // The new instance first loads the entry, then writes the one value whose JSON differs, so the
    // rate format survives.
    restarted.setValue(BETSLIP_SETTINGS, 'fastBetMode', false);
    expect(JSON.parse(localStorage.getItem(BETSLIP_SETTINGS)!)).toEqual({
      rateFormatState: 'american',
      fastBetMode: false,
    });
    restarted.clearLocalStorage(BETSLIP_SETTINGS);
    expect(localStorage.getItem(BETSLIP_SETTINGS)).toBe('{}');
  });

  it('announces each change once, before the device has it', () => {
    const heard: unknown[] = [];
    // Each entry holds the namespace, the value in memory and the value on the device. The device
    // lags one change behind, as listeners run before the write.
    storage.localStorageChanged.subscribe((namespace) =>
      heard.push([namespace, storage.getValue(namespace, 'a'), storage.getLocalStorage(namespace)['a']]),
    );
    // Loading is no change and announces nothing: four entries are expected for the four calls
    // after it.
    storage.initialize(FAVOURITES);
    storage.setValue(FAVOURITES, 'a', 1);
    storage.updateLocalStorage(FAVOURITES, { a: 2 });
    storage.deleteValue(FAVOURITES, 'a');
    storage.clearLocalStorage(FAVOURITES);
    expect(heard).toEqual([
      [FAVOURITES, 1, undefined],
      [FAVOURITES, 2, 1],
      [FAVOURITES, undefined, 2],
      [FAVOURITES, undefined, undefined],
    ]);
  });

  it('leaves there what another page has changed since, unless this one changes the same, or replaces all', () => {
    const other = new LocalStorageService();
    storage.updateLocalStorage(BETSLIP_SETTINGS, { fastBetFastStake: 50, rateFormatState: 'decimal', fastBetMode: 1 });
    other.setValue(BETSLIP_SETTINGS, 'fastBetFastStake', 2);
    other.setValue(BETSLIP_SETTINGS, 'showMobileExtraButtons', true);
    other.deleteValue(BETSLIP_SETTINGS, 'fastBetMode');
    // The same 50 that this page wrote before, so it doesn't count as a change and the other
    // page's 2 stays on the device. Memory goes on giving 50.
    storage.setValue(BETSLIP_SETTINGS, 'fastBetFastStake', 50);
    storage.setValue(BETSLIP_SETTINGS, 'rateFormatState', 'american');
    expect(storage.getLocalStorage(BETSLIP_SETTINGS)).toEqual({
      fastBetFastStake: 2,
      rateFormatState: 'american',
      showMobileExtraButtons: true,
    });
    expect(storage.getValue(BETSLIP_SETTINGS, 'fastBetFastStake')).toBe(50);
    storage.setValue(BETSLIP_SETTINGS, 'fastBetFastStake', 20);
    // A deletion is a change too: the key is merged as undefined, which JSON leaves out.
    storage.deleteValue(BETSLIP_SETTINGS, 'rateFormatState');
    expect(storage.getLocalStorage(BETSLIP_SETTINGS)).toEqual({ fastBetFastStake: 20, showMobileExtraButtons: true });
    // Replaces the entry without merging, so the other page's `showMobileExtraButtons` goes as
    // well.
    storage.updateLocalStorage(BETSLIP_SETTINGS, { fastBetFastStake: 20 });
    expect(storage.getLocalStorage(BETSLIP_SETTINGS)).toEqual({ fastBetFastStake: 20 });
  });

  it('takes over one value of another page, once, and none of its own that the device could not keep', () => {
    vi.spyOn(console, 'error').mockReturnValue();
    storage.updateLocalStorage(PRINTER, { ip: '10.0.0.7', type: 'a' });
    // The device holds just what this page wrote, so there is nothing to take over.
    expect(storage.takeOver(PRINTER, 'ip')).toBeUndefined();
    new LocalStorageService().updateLocalStorage(PRINTER, { ip: '10.0.0.8', type: 'b' });
    // The first call remembers the entry's text; the second finds it unchanged and gives nothing.
    expect([storage.takeOver(PRINTER, 'ip'), storage.takeOver(PRINTER, 'ip')]).toEqual([
      { former: '10.0.0.7' },
      undefined,
    ]);
    // Only the named key is taken: `type` was not asked for and keeps this page's "a".
    expect([storage.getValue(PRINTER, 'ip'), storage.getValue(PRINTER, 'type')]).toEqual(['10.0.0.8', 'a']);
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
    storage.setValue(PRINTER, 'ip', '10.0.0.9');
    // The failed write left the entry as it was last taken over, so the older address doesn't
    // replace the new one in memory.
    expect([storage.takeOver(PRINTER, 'ip'), storage.getValue(PRINTER, 'ip')]).toEqual([undefined, '10.0.0.9']);
  });

  it('reads as empty when broken, and a full device costs only the copy', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    localStorage.setItem(PRINTER, '{"ip"');
    localStorage.setItem(FAVOURITES, '[1]');
    expect([storage.getLocalStorage(PRINTER), storage.getLocalStorage(FAVOURITES)]).toEqual([{}, {}]);
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
    storage.setValue(BETSLIP_SETTINGS, 'fastBetMode', true);
    expect(storage.getValue(BETSLIP_SETTINGS, 'fastBetMode')).toBe(true);
    // One for the JSON that can't be parsed and one for the refused write. The list `[1]` parses,
    // and reads as empty without a message.
    expect(log).toHaveBeenCalledTimes(2);
  });
});
