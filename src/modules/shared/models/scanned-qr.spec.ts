/*
 * Pins the kind and the code that come out of a text, first with the environment's own settings,
 * then with settings that take two kinds only and mark betslips with "#".
 */
import { environment } from '@environments';
import { QrTypes } from '../enums/qr-types.enum';
import { ScannedQr } from './scanned-qr';

const ID = 'abcdefghijklmnopqrstuvwx';

describe('ScannedQr', () => {
  // Ten spaces convert to the number 0, so only the digit test keeps them a bet. "a:b:1234" has
  // two colons, so it stays whole and its 8 characters decide.
  it.each<[string, keyof typeof QrTypes, string]>([
    ['POS:OX-b', 'previewTicket', '01-b'],
    ['TICKET:OX', 'previewTicket', '01'],
    [`merchant:${ID}`, 'loginMerchant', ID],
    [`LOGIN:${ID}`, 'loginPaymenticon', ID],
    [ID, 'paymenticon', ID],
    ['other:12345678', 'previewBet', '12345678'],
    ['constructor:1234567890', 'velmoraActivateCode', '1234567890'],
    ['1234567890', 'velmoraActivateCode', '1234567890'],
    ['LOGIN:1234567890', 'bet', '1234567890'],
    ['123456789a', 'bet', '123456789a'],
    ['          ', 'bet', '          '],
    ['123456789012', 'quandelLmmActivateCode', '123456789012'],
    ['a:b:1234', 'previewBet', 'a:b:1234'],
    ['merchant:WebCash1', 'webcash', 'WebCash1'],
    ['webcash-WLX', 'walxpay', 'webcash-WLX'],
    ['LoginPayloadJBLXYMNQAUsecretJBLXYMNQAUwebcash', 'loginMerchantZvk', 'secret'],
    ['LoginPayloadJBLXYMNQAUsecret', 'loginMerchantZvk', 'secret'],
    ['', 'bet', ''],
  ])('"%s" is of the kind %s, with the code "%s"', (text, type, code) => {
    const scanned = new ScannedQr(text);
    expect([QrTypes[scanned.type], scanned.code]).toEqual([type, code]);
  });

  it('follows the kinds that the edition takes and the mark of its betslips', () => {
    const { terminal } = environment;
    const settings = {
      availableQrTypes: [QrTypes.bet, QrTypes.previewBet],
      terminal: { ...terminal, coupon: { ...terminal.coupon, betslipPrefix: '#' as const } },
    };
    const read = (text: string) => {
      const { type, code } = new ScannedQr(text, settings);
      return [type, code];
    };
    // The "#" goes only when the length already says bet. With 24 characters the kind is first
    // `paymenticon`, which these settings lack, so it ends as a bet with its "#" kept.
    expect(read('#AB')).toEqual([QrTypes.bet, 'AB']);
    expect(read('#ABCDEFG')).toEqual([QrTypes.previewBet, '#ABCDEFG']);
    expect(read(`#${ID.slice(1)}`)).toEqual([QrTypes.bet, `#${ID.slice(1)}`]);
    // An encrypted sign-in comes through although the settings don't list its kind.
    expect(read('loginpayloadJBLXYMNQAUsecret')).toEqual([QrTypes.loginMerchantZvk, 'secret']);
  });
});
