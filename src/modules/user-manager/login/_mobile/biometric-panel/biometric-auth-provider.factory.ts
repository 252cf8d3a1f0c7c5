/*
 * Picks the provider for the phone at hand and gives it its plugin, the client id and the encoder
 * of the login. BiometricAuthService takes null as "no sensor" and then offers nothing.
 */
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { ValueEncryptionService } from '@modules/shared/services/converters/value-encryption.service';
import { AndroidBiometricAuthProvider } from './android-biometric-auth.provider';
import { BiometricAuthProvider } from './biometric-auth.tokens';
import { HiddenLogin } from './hidden-login';
import { IosBiometricAuthProvider } from './ios-biometric-auth.provider';

/** Null where the page doesn't run in a phone app. */
export function biometricAuthProviderFactory(
  encryption: ValueEncryptionService,
  { environment }: EnvironmentHelper,
): BiometricAuthProvider | null {
  const phone = phoneBridge();
  if (!phone) {
    return null;
  }
  const clientId = environment.biometricAuthClientId ?? '';
  // HiddenLogin uses this id both to encode and to decode, so a stored login is read with the id
  // that the phone reports at that time.
  const login = new HiddenLogin(encryption, phone.device?.uuid ?? '');
  return MobileGuardService.isMobileAppIOS()
    ? new IosBiometricAuthProvider(phone.keychain, clientId, login)
    : new AndroidBiometricAuthProvider(phone.fingerprint, clientId, login);
}
