/*
 * Checks that sandboxRemains finds what production settings still hold of the sandbox. Finished
 * settings are made from those of the phone browser by replacing text in their JSON, and must give
 * an empty list. Each case then spoils one value of them and must give that path alone. The last
 * test runs the settings script as a process of its own.
 */
import type { AppConfig } from '@environments';
import { execFile } from 'node:child_process';
import { phoneBrowser } from './phone-browser';
import { sandboxRemains } from './sandbox-remains';

const origin = 'https://www.korvano.com';

/** The settings of the sandbox, as an operator would fill them in. */
function ready(): AppConfig {
  // The order counts: the name has to become "ab12" with every other "sandbox" before the next
  // step can find it and make it "production".
  const text = JSON.stringify(phoneBrowser(origin))
    .replaceAll(`${origin}/op`, 'https://api.korvano.com')
    .replaceAll('wss://www.korvano.com/op', 'wss://api.korvano.com')
    .replaceAll('.example', '.com')
    .replaceAll(/sandbox/gi, 'ab12')
    .replace('"name":"ab12"', '"name":"production"')
    .replace(`"paymentIconApi":"${origin}/"`, '"paymentIconApi":"https://pay.com/"');
  return JSON.parse(text) as AppConfig;
}

describe('settings for production', () => {
  it('have nothing from the sandbox', () => {
    expect(sandboxRemains(ready(), origin)).toEqual([]);
    expect(sandboxRemains(phoneBrowser(origin), origin).length).toBeGreaterThan(50);
  });

  it.each<[string, Partial<AppConfig['environment']>]>([
    ['environment.name', { name: 'staging' }],
    ['environment.supportEmail', { supportEmail: 'ajuda@korvano.example' }],
    ['environment.appStore.en', { appStore: { en: 'https://apps.korvano.example/en' } }],
    ['environment.remoteConfigUrl', { remoteConfigUrl: `${origin}/op/remote-config` }],
    ['environment.betBoosterKeys.ombrix', { betBoosterKeys: { ombrix: 'sandbox' } }],
    [
      'environment.gatewaysUrl.paymentIconApi',
      { gatewaysUrl: { ...ready().environment.gatewaysUrl, paymentIconApi: `${origin}/` } },
    ],
  ])('are refused for %s', (path, change) => {
    const { environment, config } = ready();
    const remains = sandboxRemains({ config, environment: { ...environment, ...change } }, origin);
    // A line reads "path: text", so what stands before its first colon is the path.
    expect(remains.map((line) => line.split(':')[0])).toEqual([path]);
  });

  it('are not written before they are ready', async () => {
    const [code, settings, complaints] = await new Promise<unknown[]>((resolve) =>
      execFile(process.execPath, ['scripts/settings.mjs', 'android', origin], (error, ...output) =>
        resolve([error?.code, ...output]),
      ),
    );
    // The script ends with code 1, writes nothing to standard output and puts its reasons on
    // standard error.
    expect([code, settings]).toEqual([1, '']);
    expect(complaints).toContain('environment.responsibleGaming.nationalRegister: https://autoexclusao.example/');
  });
});
