import { readCodes } from './printed-codes';
import { visitor } from './visitor';

it('prints a code on each coupon that a scanner has to read', async () => {
  const { page } = await visitor('/kit/');
  const coupons = page.getByRole('region', { name: 'Cupons' });
  await coupons.getByRole('button', { name: 'Imprimir' }).click();
  await coupons.getByAltText('terminal mapeado').waitFor();
  const pictures = await coupons
    .getByRole('img')
    .evaluateAll((images) => (images as HTMLImageElement[]).map(({ alt, src }) => [alt, src] as const));
  const codes = await readCodes(
    page,
    pictures.map(([, picture]) => picture),
  );
  const read = Object.fromEntries(pictures.map(([name], index) => [name, codes[index]]));
  expect(read).toMatchObject({
    combinada: 'KV7QM2RTX9A',
    'combinada sem os jogos': 'KV7QM2RTX9A',
    'sistema, cópia': 'KV7QM2RTX9A',
    'virtual compacto': 'KV7QM2RTX9A',
    loteria: 'KV7QM2RTX9A',
    jackpot: 'KV7QM2RTX9A',
    prévia: '73005182',
    'bilhete de troca': 'POS:9HK8JB76SDN',
    pagamento: undefined,
    'entrada de caixa': 'merchant:Y2FtaWxhOmpvw6NvLTQ3MTE=',
    'saque do terminal': '7HQ2MXR9TKA',
  });
});
