import type { NetworkPrinter, NetworkPrinterConnection } from '@modules/coupon/printers/network-printers';
import { PANEL, player } from './betslip';
import { readCodes } from './printed-codes';
import { visitor } from './visitor';

it('prints a code on each coupon that a scanner has to read', async () => {
  const { page } = await visitor('/kit/');
  const coupons = page.getByRole('region', { name: 'Cupons' });
  await coupons.getByRole('button', { name: 'Imprimir' }).click();
  await coupons.getByAltText('terminal mapeado').waitFor();
  // Name and picture are taken together in one call, so that each code can be put down to its
  // coupon.
  const pictures = await coupons
    .getByRole('img')
    .evaluateAll((images) => (images as HTMLImageElement[]).map(({ alt, src }) => [alt, src] as const));
  const codes = await readCodes(
    page,
    pictures.map(([, picture]) => picture),
  );
  // Joins by position, which requires readCodes to keep the order of the pictures and to leave a
  // gap where it finds no code, as with "pagamento".
  const read = Object.fromEntries(pictures.map(([name], index) => [name, codes[index]]));
  expect(read).toMatchObject({
    combinada: '#KV7QM2RTX9A',
    'combinada sem os jogos': '#KV7QM2RTX9A',
    'sistema, cópia': '#KV7QM2RTX9A',
    'virtual compacto': 'KV7QM2RTX9A',
    loteria: '#KV7QM2RTX9A',
    jackpot: '#KV7QM2RTX9A',
    prévia: '73005182',
    'bilhete de troca': 'POS:9HK8JB76SDN',
    pagamento: undefined,
    'entrada de caixa': 'merchant:Y2FtaWxhOmpvw6NvLTQ3MTE=',
    'saque do terminal': '!7HQ2MXR9TKA',
  });
});

it("prints a bet on a shop's network printer", async () => {
  const { page, matches } = await player();
  // Init scripts run only in documents loaded later. The page is already open, hence the reload
  // below, which puts the printer in place before the app's own scripts run.
  await page.addInitScript(() => {
    const nothing = (): void => undefined;
    let picture = '';
    const printer: NetworkPrinter = {
      ALIGN_CENTER: 'center',
      addTextAlign: nothing,
      addText: nothing,
      // Keeps the picture without printing it; it reaches the body only with "send", so a coupon
      // that is never sent fails the test.
      addImage: ({ canvas }) => void (picture = canvas.toDataURL()),
      send: () => document.body.setAttribute('data-paper', picture),
    };
    class Connection implements NetworkPrinterConnection {
      readonly DEVICE_TYPE_PRINTER = 'printer';
      connect = (_host: string, _port: number, onResult: (result: string) => void): void => onResult('OK');
      createDevice = (
        _id: string,
        _type: string,
        _options: object,
        onCreated: (device: NetworkPrinter) => void,
      ): void => {
        // The attribute appears as soon as the app has its printer, which lets the test wait for
        // the connection before it bets.
        document.body.setAttribute('data-paper', '');
        onCreated(printer);
      };
    }
    window.epson = { ePOSDevice: Connection };
  });
  await page.reload();
  const paper = page.locator('body[data-paper]');
  await paper.waitFor();
  await PANEL.pick(page, matches[0]!);
  await PANEL.open(page, '10');
  await PANEL.button(page).click();
  // The value begins with "data:" only once a picture has been sent, which tells a printed coupon
  // from a mere connection.
  await page.locator('body[data-paper^="data:"]').waitFor();
  expect(await readCodes(page, [(await paper.getAttribute('data-paper')) ?? ''])).toEqual(['#K0000990001']);
});
