/*
 * Checks which device-check values end up in a payload as scripts appear on the page one after
 * another. The stubs build up within the single test, so its steps depend on their order.
 */
import { IovationService } from './iovation.service';

describe('IovationService', () => {
  const service = new IovationService();
  const extended = () => {
    const payload = { login: 'marina' };
    service.extendPayLoad(payload);
    return payload;
  };

  afterEach(() => vi.unstubAllGlobals());

  it('adds what the device check of the page has found, whichever script it has', () => {
    expect(extended()).toEqual({ login: 'marina' });

    vi.stubGlobal('ioGetBlackbox', () => ({ blackbox: 'io', finished: true }));
    // A script that throws counts as absent: its two fields are missing, while those of the other
    // script stay.
    vi.stubGlobal('fpGetBlackbox', () => {
      throw new Error('not ready');
    });
    expect(extended()).toEqual({ login: 'marina', io_blackbox: 'io', io_blackbox_finished: true });

    vi.stubGlobal('fpGetBlackbox', () => ({ blackbox: 'fp', finished: false }));
    expect(extended()).toMatchObject({ io_blackbox: 'io', io_fp_blackbox: 'fp', io_fp_blackbox_finished: false });

    // IGLOO wins over both other functions, which are still stubbed here, so the fp fields keep
    // their defaults.
    vi.stubGlobal('IGLOO', { getBlackbox: () => ({ blackbox: 'igloo', finished: true }) });
    expect(service.getIovationData()).toEqual({
      io_blackbox: 'igloo',
      io_blackbox_finished: true,
      io_fp_blackbox: '',
      io_fp_blackbox_finished: false,
    });
  });
});
